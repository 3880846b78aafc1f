import { Component, Input, OnChanges, inject } from '@angular/core';
import notificationsOutline from '@icons/notifications-outline.svg';
import { Timers } from '@app/core/async/timers';
import { IonIcon, addIcons } from '@app/core/icons';
import { injectOpenPage } from '@app/core/routing/open-page';
import { MessageModel, MessageService } from '../../message.service';

addIcons({ notificationsOutline });

const SHOWING_TIME = 3000;

/** Shows each new message at the top of the screen for a moment; a tap opens it. */
@Component({
  selector: 'app-message',
  template: `
    <button type="button" [class.is-open]="isOpen" (click)="onOpen()">
      <ion-icon name="notifications-outline" color="primary" aria-hidden="true" />
      <b>{{ message?.Title }}</b>
      <time>{{ message?.InsertTime?.slice(0, 16)?.replace('T', ' ') }}</time>
      <span>{{ preview }}</span>
    </button>
  `,
  styleUrl: './message.component.scss',
  host: { role: 'status' },
  imports: [IonIcon],
})
export class MessageComponent implements OnChanges {
  @Input() message?: MessageModel | null;

  protected isOpen = false;
  protected preview = '';
  private readonly messageService = inject(MessageService);
  private readonly openPage = injectOpenPage();
  private readonly closing = new Timers();

  ngOnChanges(): void {
    this.closing.cancelAll();
    this.isOpen = !!this.message;
    this.preview = new DOMParser().parseFromString(this.message?.Detail ?? '', 'text/html').body.textContent ?? '';
    if (this.isOpen) this.closing.after(SHOWING_TIME, () => (this.isOpen = false));
  }

  protected onOpen(): void {
    this.isOpen = false;
    if (!this.message) return;
    this.messageService.curViewMsgItem = this.message;
    // The id in the address makes the page update if it already shows another message.
    this.openPage('message-detail', { messageId: this.message.Id });
  }
}
