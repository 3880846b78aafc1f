import { Component } from '@angular/core';
import { BookBlockComponent } from '@app/booking/components/book-form/book-block.component';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import { FlightSummaryComponent } from './components/flight-summary.component';
import { FlightBookBase } from './flight-book.base';
import { FlightBookCombindInfo } from './flight-book.models';
import { flightBookTexts } from './flight-book.texts';
import { englishStyle } from './rules/styles';

/** The English booking page, which unfolds a cabin's rules in place. */
@Component({
  selector: 'app-book-en',
  templateUrl: './flight-book.page.html',
  imports: [BOOKING_CONTROLS, BookBlockComponent, FlightSummaryComponent],
})
export class FlightBookEnPage extends FlightBookBase {
  readonly langOpt = flightBookTexts.english;
  protected readonly style = englishStyle;
  protected override readonly extraPayWays = [];

  override async onOpenrules(block: FlightBookCombindInfo): Promise<void> {
    const { cabin } = block;
    block.openrules = !block.openrules;
    if (!cabin || !block.openrules) return;
    cabin.Explain ||= await this.flightService.getTravelNDCFlightCabinRuleResult(cabin).catch(() => undefined);
  }
}
