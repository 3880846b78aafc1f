import { Component } from '@angular/core';
import { BookBlockComponent } from '@app/booking/components/book-form/book-block.component';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import { FlightSummaryComponent } from './components/flight-summary.component';
import { FlightBookBase } from './flight-book.base';
import { flightBookTexts } from './flight-book.texts';
import { baseStyle } from './rules/styles';

/** The booking page of the base style. */
@Component({
  selector: 'app-flight-book',
  templateUrl: './flight-book.page.html',
  imports: [BOOKING_CONTROLS, BookBlockComponent, FlightSummaryComponent],
})
export class FlightBookPage extends FlightBookBase {
  readonly langOpt = flightBookTexts.chinese;
  protected readonly style = baseStyle;
  protected override readonly extraPayWays = [];
}
