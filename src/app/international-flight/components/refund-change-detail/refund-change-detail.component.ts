import { Component, Input, OnInit } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { FareRuleInfo } from '../../international-flight.models';
import { BagRow, bagRows, ruleText } from '../../rules/route-texts';

/** The refund, change and baggage rules of one fare. */
@Component({
  selector: 'app-refund-change-detail',
  templateUrl: './refund-change-detail.component.html',
  styles: `
    ion-content {
      --padding-bottom: var(--ui-gap-4);
    }
    .ui-card {
      font-size: var(--ui-text-sm);
      line-height: 1.7;
    }
    .bag {
      display: grid;
      grid-template-columns: 4.5em 1fr 1fr;
      gap: var(--ui-gap-2);
      padding: var(--ui-gap-3) var(--ui-gap-4);
    }
    .bag:active {
      background: none;
    }
    .bag > :first-child {
      color: var(--ui-text-3);
    }
  `,
  imports: [PAGE_CONTROLS, RichTextComponent],
})
export class RefundChangeDetailComponent implements OnInit {
  @Input() data: FareRuleInfo = {};

  protected explain = '';
  protected bags: BagRow[] = [];
  private readonly overlay = injectOwnOverlay();
  protected readonly back = () => this.overlay.close();

  ngOnInit(): void {
    this.explain = ruleText(this.data.FlightFares?.at(0)?.Explain);
    this.bags = bagRows(this.data);
  }
}
