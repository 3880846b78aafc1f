import { Component } from '@angular/core';
import { TmcHomeBase } from './tmc-home.base';
import { HOME_CONTROLS } from './tmc-home.controls';
import { tmcHomeTexts } from './tmc-home.texts';

/** The home tab in a style without a variant of its own. */
@Component({
  selector: 'app-tmc-home',
  templateUrl: './tmc-home.page.html',
  styleUrl: './tmc-home.page.scss',
  imports: [HOME_CONTROLS],
})
export class TmcHomePage extends TmcHomeBase {
  readonly langOpt = tmcHomeTexts.chinese;
}
