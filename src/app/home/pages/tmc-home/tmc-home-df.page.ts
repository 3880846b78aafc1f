import { Component } from '@angular/core';
import { TmcHomeBase } from './tmc-home.base';
import { HOME_CONTROLS } from './tmc-home.controls';
import { tmcHomeTexts } from './tmc-home.texts';

/** The home tab in the default style. */
@Component({
  selector: 'app-tmc-home-df',
  templateUrl: './tmc-home.page.html',
  styleUrl: './tmc-home.page.scss',
  imports: [HOME_CONTROLS],
})
export class TmcHomeDfPage extends TmcHomeBase {
  readonly langOpt = tmcHomeTexts.chinese;
}
