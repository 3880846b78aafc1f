import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import ticked from '@icons/checkmark-circle.svg';
import unticked from '@icons/ellipse-outline.svg';
import { MessageModel, MessageService } from '@app/account/message.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PagedList } from '@app/core/async/paged-list';
import { injectOpenPage } from '@app/core/routing/open-page';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';

type ListedMessage = MessageModel & { IsSelected?: boolean; preview: string };

const PAGE_SIZE = 10;

const idsOf = (messages: MessageModel[]) => messages.map(({ Id }) => Id);

/** Makes the links in a preview plain text, so that a tap there opens the message. */
function withoutLinks(html = ''): string {
  const { body } = new DOMParser().parseFromString(html, 'text/html');
  body.querySelectorAll('[href]').forEach((link) => link.removeAttribute('href'));
  return body.innerHTML;
}

/** The messages of the user's account. */
@Component({
  selector: 'app-message-list',
  templateUrl: './message-list.page.html',
  styleUrl: './message-list.page.scss',
  imports: [MarkableDirective, PAGE_CONTROLS, RichTextComponent],
})
export class MessageListPage {
  protected readonly ticked = ticked;
  protected readonly unticked = unticked;
  /** The edit mode. */
  protected open = false;
  protected isSelectAll = false;
  // A new message moves old ones to the next page, so only an empty page is the end of the list.
  protected readonly messages = new PagedList<ListedMessage>(
    async (pageIndex) => {
      const messages = await this.messageService.fetchMessages(pageIndex, PAGE_SIZE);
      const items = messages.map((message) => ({ ...message, preview: withoutLinks(message.Detail) }));
      return { items, hasMore: items.length > 0 };
    },
    { pageSize: PAGE_SIZE, keyOf: ({ Id }) => Id },
  );

  private readonly messageService = inject(MessageService);
  private readonly router = inject(Router);
  private readonly openPage = injectOpenPage();

  constructor() {
    void this.doRefresh();
  }

  private get selected(): ListedMessage[] {
    return this.messages.items.filter(({ IsSelected }) => IsSelected);
  }

  protected doRefresh(): Promise<void> {
    this.isSelectAll = false;
    return this.messages.reload();
  }

  protected onEdit(): void {
    this.open = !this.open;
  }

  protected onSelectAll(isSelected: boolean): void {
    this.isSelectAll = isSelected;
    for (const message of this.messages.items) message.IsSelected = isSelected;
  }

  protected onItemClick(message: ListedMessage): void {
    if (this.open) return void (message.IsSelected = !message.IsSelected);
    // A copy, so that the next page can still tell that it was unread.
    this.messageService.curViewMsgItem = { ...message };
    message.IsRead = true;
    if (!message.Isshowbtn) this.openPage('message-detail', { messageId: message.Id });
    else void this.router.navigateByUrl(AppHelper.getValueFromQueryString('app_path', message.Url ?? ''));
  }

  protected async markRead(message: ListedMessage): Promise<void> {
    if (await this.messageService.Read([message.Id])) message.IsRead = true;
  }

  protected async onRemove(message: ListedMessage): Promise<void> {
    if (!(await this.messageService.Remove([message.Id]))) return;
    this.messages.remove(message.Id);
  }

  protected async onReadAll(): Promise<void> {
    const unread = this.selected.filter(({ IsRead }) => !IsRead);
    if (!unread.length) return;
    this.isSelectAll = false;
    if (await this.messageService.Read(idsOf(unread))) await this.doRefresh();
  }

  protected async onRemoveAll(): Promise<void> {
    const { selected } = this;
    if (selected.length && (await this.messageService.Remove(idsOf(selected)))) await this.doRefresh();
  }
}
