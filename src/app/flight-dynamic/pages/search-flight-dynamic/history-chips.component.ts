import { Component, EventEmitter, Input, Output } from '@angular/core';
import close from '@icons/close-outline.svg';
import trash from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IonIcon } from '@app/core/icons';

/** Earlier searches. Deleted entries are removed from the given array itself. */
@Component({
  selector: 'app-history-chips',
  template: `
    @for (entry of entries; track entry) {
      <span>
        <button type="button" (click)="pick.emit(entry)">{{ labelOf(entry) }}</button>
        <button type="button" [attr.aria-label]="'删除 ' + labelOf(entry)" (click)="entries.splice($index, 1)">
          <ion-icon aria-hidden="true" [icon]="close" />
        </button>
      </span>
    }
    @if (entries.length) {
      <button type="button" class="bin" aria-label="全部删除" (click)="onDelAll()">
        <ion-icon aria-hidden="true" [icon]="trash" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--ui-gap-2);
    }
    span,
    .bin {
      display: flex;
      margin-top: var(--ui-gap-3);
    }
    span {
      padding-left: var(--ui-gap-3);
      border-radius: var(--ui-radius-control);
      background: var(--ui-field);
    }
    button {
      display: grid;
      place-items: center;
      min-width: var(--ui-touch);
      min-height: var(--ui-touch);
      color: var(--ui-text-2);
      font-size: var(--ui-text-sm);
    }
    .bin {
      display: grid;
      margin-left: auto;
    }
    ion-icon {
      font-size: 18px;
    }
  `,
  imports: [IonIcon],
})
export class HistoryChipsComponent<Entry> {
  @Input({ required: true }) entries: Entry[] = [];
  @Input() labelOf: (entry: Entry) => string = String;
  @Output() readonly pick = new EventEmitter<Entry>();

  protected readonly close = close;
  protected readonly trash = trash;

  protected async onDelAll(): Promise<void> {
    if (await AppHelper.confirm('你确定要全部删除吗')) this.entries.splice(0);
  }
}
