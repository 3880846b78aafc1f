import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged } from 'rxjs';
import { MessageModel, MessageService } from '@app/account/message.service';
import { LatestRequest } from '@app/core/async/latest-request';
import { parseJson } from '@app/core/models/base.models';
import { isSameId } from '@app/core/models/same-id';
import { webAddressOf } from '@app/core/routing/web-address';
import { dateTimeText } from '@app/shared/calendar/date-texts';
import { WebFrameComponent } from '@app/shared/embedded-page/web-frame.component';
import { turnAway } from '@app/shared/embedded-page/page-place';
import { AddressSource, addressToShow } from '@app/shared/links/outside-consent';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { appenTicket } from './message-address';

const QUERY = ['message', 'messageId'];

/** Shows the message that the list or the toast has passed, or the one whose text or id is in the query. */
@Component({
  selector: 'app-message-detail',
  templateUrl: './message-detail.page.html',
  styleUrl: '../../article.scss',
  imports: [PAGE_CONTROLS, RichTextComponent, WebFrameComponent],
})
export class MessageDetailPage {
  protected message?: MessageModel;
  protected time = '';
  protected detailAddress = '';
  protected frameAddress = '';
  protected namedBy: AddressSource = 'stranger';
  protected readonly loading = new LatestRequest();
  private messageId: string | null = null;
  private readonly messageService = inject(MessageService);
  private isFromLink = false;

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        distinctUntilChanged((one, other) => QUERY.every((name) => one.get(name) === other.get(name))),
        takeUntilDestroyed(),
      )
      .subscribe((query) => {
        this.messageId = query.get('messageId');
        const given = query.get('message') ?? this.openedMessage();
        this.loading.cancel();
        this.show(given);
        if (!given) this.load();
      });
  }

  /** After a reload, the message must be loaded, because no page has passed it. */
  protected load(): void {
    const { messageId } = this;
    if (!messageId) return;
    this.loading.run(
      () => this.messageService.findMessage(messageId),
      (message) => this.show(message),
    );
  }

  protected async onShowDetail(given: string, namedBy: AddressSource): Promise<void> {
    this.namedBy = this.isFromLink ? 'stranger' : namedBy;
    const address = this.isFromLink ? await addressToShow(given) : given;
    if (!address || (await turnAway(address, this.namedBy))) return;
    this.frameAddress = address;
  }

  /** The user may have gone back to a message that was opened before the last one. */
  private openedMessage(): MessageModel | undefined {
    const { curViewMsgItem: opened } = this.messageService;
    return !this.messageId || isSameId(opened?.Id, this.messageId) ? opened : undefined;
  }

  private show(given: string | MessageModel | undefined): void {
    this.isFromLink = typeof given === 'string';
    const message = (this.message = typeof given === 'string' ? parseJson<MessageModel>(given) : given);
    const address = webAddressOf(String(message?.Url ?? ''));
    // Anyone can write a link. With the ticket added, it could log the sender's device in as the user.
    this.detailAddress = this.isFromLink ? address : appenTicket(address);
    this.frameAddress = '';
    this.time = dateTimeText(message?.InsertTime);
    if (!message?.Id || message.IsRead) return;
    message.IsRead = true;
    void this.messageService.Read([message.Id]);
  }
}
