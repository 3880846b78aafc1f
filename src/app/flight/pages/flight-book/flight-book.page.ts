import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightBookBase } from './flight-book.base';
import { BOOKING_CONTROLS } from './flight-book.controls';
import { flightBookTexts } from './flight-book.texts';
import { baseStyle } from './rules/styles';

/** The booking page of the base style. */
@Component({
  selector: 'app-flight-book',
  templateUrl: './flight-book.page.html',
  styleUrl: './flight-book.page.scss',
  imports: [PAGE_CONTROLS, BOOKING_CONTROLS],
})
export class FlightBookPage extends FlightBookBase {
  readonly langOpt = flightBookTexts.chinese;
  protected readonly isEnglish = false;
  protected readonly style = baseStyle;
  protected override readonly extraPayWays = [];
}
