import { Component, Input } from '@angular/core';
import { AutoGrowDirective } from '@app/shared/directives/auto-grow.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { NoticeHeaderComponent } from './notice-header.component';
import { NoticeBase, Proposal } from './notice.base';
import { RecipientsComponent } from './recipients.component';

export interface SmsNotice {
  mobiles: string[];
  content: string;
}

@Component({
  selector: 'app-send-msg',
  templateUrl: './send-msg.component.html',
  styleUrl: './notice.scss',
  imports: [PAGE_CONTROLS, AutoGrowDirective, ChoiceRowComponent, NoticeHeaderComponent, RecipientsComponent],
})
export class SendMsgComponent extends NoticeBase<SmsNotice> {
  @Input() defaultMobile?: string;

  protected readonly languages = [
    { label: '中文', value: 'cn' },
    { label: '英文', value: 'en' },
  ];

  protected defaultRecipient() {
    return this.defaultMobile;
  }

  protected async propose(): Promise<Proposal> {
    const { ToMobiles, Body } = await this.tmcService.getFlightMessage(this.type, this.orderTicketId, this.lang);
    return { recipients: ToMobiles, content: Body };
  }

  protected gap() {
    if (!this.recipients.length) return '发送手机号码不能为空';
    return this.content ? undefined : '短信内容不能为空';
  }

  protected result(): SmsNotice {
    return { mobiles: this.recipients, content: this.content };
  }
}
