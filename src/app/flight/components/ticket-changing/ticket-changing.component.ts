import { Component, Input, OnInit } from '@angular/core';
import { textTable, localize } from '@app/core/language/text-table';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { FlightPolicy } from '../../models/flight.models';

const ticketChangingTexts = textTable(
  { title: '退改签', payWays: '支付方式：', failed: '退改签政策获取失败，请稍后重试' },
  { title: 'Changes and refunds', payWays: 'Payment: ', failed: 'The rules could not be loaded. Please try again' },
);

export interface RuleText {
  heading?: string;
  text?: string;
}

/** The change and refund rules of one cabin, and the ways it may be paid. */
@Component({
  selector: 'app-ticketchanging-comp',
  templateUrl: './ticket-changing.component.html',
  styleUrl: './ticket-changing.component.scss',
  imports: [RichTextComponent],
})
export class TicketChangingComponent implements OnInit {
  @Input() cabin?: Pick<FlightPolicy, 'Cabin'>;
  @Input() hasFailed = false;
  protected readonly langOpt = localize(ticketChangingTexts);
  protected rules: RuleText[] = [];

  ngOnInit(): void {
    // Suppliers write their line breaks as the two characters backslash and "n".
    this.rules = this.ruleTexts().map((rule) => ({ ...rule, text: rule.text?.replaceAll('\\n', '<br/>') }));
  }

  protected ruleTexts(): RuleText[] {
    return [{ text: this.cabin?.Cabin?.Explain }];
  }
}
