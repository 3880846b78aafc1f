import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SearchApprovalEnComponent } from '@app/tmc/components/approver-search/search-approval.component';
import { FlightBookBase } from './flight-book.base';
import { BOOKING_CONTROLS } from './flight-book.controls';
import { FlightBookCombindInfo } from './flight-book.models';
import { flightBookTexts } from './flight-book.texts';
import { baseStyle } from './rules/styles';

/** The English booking page, which unfolds a cabin's rules in place. */
@Component({
  selector: 'app-book-en',
  templateUrl: './flight-book.page.html',
  styleUrl: './flight-book.page.scss',
  imports: [PAGE_CONTROLS, BOOKING_CONTROLS],
})
export class FlightBookEnPage extends FlightBookBase {
  readonly langOpt = flightBookTexts.english;
  protected readonly isEnglish = true;
  protected readonly style = baseStyle;
  protected override readonly extraPayWays = [];

  override async onOpenrules(block: FlightBookCombindInfo): Promise<void> {
    const { cabin } = block;
    block.openrules = !block.openrules;
    if (!cabin || !block.openrules) return;
    cabin.Explain ||= await this.flightService.getTravelNDCFlightCabinRuleResult(cabin).catch(() => undefined);
  }

  protected override pickApprover() {
    return this.pickers.pickApprover(SearchApprovalEnComponent);
  }

  protected override identify({ credentialStaff, vmCredential }: FlightBookCombindInfo) {
    return { name: credentialStaff?.Name ?? vmCredential.Name, number: vmCredential.Number };
  }
}
