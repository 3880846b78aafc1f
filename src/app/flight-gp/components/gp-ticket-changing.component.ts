import { Component, Input } from '@angular/core';
import { RuleText, TicketChangingComponent } from '@app/flight/components/ticket-changing/ticket-changing.component';
import { FareRuleTexts } from '@app/flight/models/flight.models';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';

/** The refund and change rules of a GP fare: those of a cabin, or of the route that is being booked. */
@Component({
  selector: 'app-ticketchanging-comp',
  templateUrl: '../../flight/components/ticket-changing/ticket-changing.component.html',
  styleUrl: '../../flight/components/ticket-changing/ticket-changing.component.scss',
  imports: [RichTextComponent],
})
export class GpTicketChangingComponent extends TicketChangingComponent {
  @Input() Routes?: FareRuleTexts;

  protected override ruleTexts(): RuleText[] {
    const rules = [this.Routes, this.cabin?.Cabin?.Variables].find((one) => one?.Change && one.Refund);
    return [
      { heading: '退票规则', text: rules?.Refund },
      { heading: '改签规则', text: rules?.Change },
    ];
  }
}
