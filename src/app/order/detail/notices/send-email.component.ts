import { Component, ElementRef, Input, ViewChild } from '@angular/core';
import { AutoGrowDirective } from '@app/shared/directives/auto-grow.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { NoticeHeaderComponent } from './notice-header.component';
import { NoticeBase, Proposal } from './notice.base';
import { RecipientsComponent } from './recipients.component';

export interface EmailNotice {
  emails: string[];
  subject: string;
  content: string;
}

@Component({
  selector: 'app-send-email',
  templateUrl: './send-email.component.html',
  styleUrl: './notice.scss',
  imports: [
    PAGE_CONTROLS,
    AutoGrowDirective,
    ChoiceRowComponent,
    NoticeHeaderComponent,
    RecipientsComponent,
    TextRowComponent,
  ],
})
export class SendEmailComponent extends NoticeBase<EmailNotice> {
  @Input() defaultEmail?: string;

  // Set here, because an Angular binding would remove the e-mail's styles. The iframe's sandbox blocks all scripts.
  @ViewChild('preview') protected set preview(frame: ElementRef<HTMLIFrameElement> | undefined) {
    if (frame) frame.nativeElement.srcdoc = `<style>html { zoom: 0.85 }</style>${this.content}`;
  }

  protected defaultRecipient() {
    return this.defaultEmail;
  }

  protected async propose(): Promise<Proposal> {
    const { ToEmails, Subject, Body } = await this.tmcService.GetFlightEmail(this.type, this.orderTicketId, this.lang);
    return { recipients: ToEmails, subject: Subject, content: Body };
  }

  protected gap() {
    if (!this.recipients.length) return '邮件地址不能为空';
    if (!this.subject) return '邮件标题不能为空';
    return this.content ? undefined : '邮件内容不能为空';
  }

  protected result(): EmailNotice {
    return { emails: this.recipients, subject: this.subject, content: this.content };
  }
}
