import { Component } from '@angular/core';
import { TmcHomeBase } from './tmc-home.base';
import { HOME_CONTROLS } from './tmc-home.controls';
import { tmcHomeTexts } from './tmc-home.texts';

@Component({
  selector: 'app-tmc-home-en',
  templateUrl: './tmc-home.page.html',
  styleUrl: './tmc-home.page.scss',
  imports: [HOME_CONTROLS],
})
export class TmcHomeEnPage extends TmcHomeBase {
  readonly langOpt = tmcHomeTexts.english;
}
