import { Component, Input, OnInit } from '@angular/core';
import { textTable, textsInUse } from '@app/core/language/text-table';
import { FlightPolicy } from '../../models/flight.models';

const ticketChangingTexts = textTable(
  { title: '退改签', payWays: '支付方式：', failed: '退改签政策获取失败，请稍后重试' },
  { title: 'Changes and refunds', payWays: 'Payment: ', failed: 'The rules could not be loaded. Please try again' },
);

/** The change and refund rules of one cabin, and the ways it may be paid. */
@Component({
  selector: 'app-ticketchanging-comp',
  template: `
    <h2>{{ texts.title }}</h2>
    @if (cabin?.Cabin?.FlightPolicy?.OrderTravelPayNames; as payNames) {
      <p>{{ texts.payWays }}{{ payNames }}</p>
    }
    @if (explain) {
      <p [innerHTML]="explain"></p>
    } @else if (hasFailed) {
      <p>{{ texts.failed }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--ui-gap-4) var(--ui-gap-4) var(--ui-gap-6);
    }
    h2 {
      margin: 0 0 var(--ui-gap-3);
      font-size: var(--ui-text-lg);
      font-weight: 600;
      line-height: 1.6;
      text-align: center;
    }
    p {
      margin: var(--ui-gap-2) 0 0;
      line-height: 1.7;
      color: var(--ui-text-2);
      overflow-wrap: anywhere;
    }
  `,
})
export class TicketChangingComponent implements OnInit {
  @Input() cabin?: Pick<FlightPolicy, 'Cabin'>;
  @Input() hasFailed = false;
  protected readonly texts = textsInUse(ticketChangingTexts);
  protected explain = '';

  ngOnInit(): void {
    // Suppliers write their line breaks as the two characters backslash and "n".
    this.explain = this.cabin?.Cabin?.Explain?.replaceAll('\\n', '<br/>') ?? '';
  }
}
