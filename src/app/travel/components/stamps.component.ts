import { Component, Input } from '@angular/core';
import { textTable } from '@app/core/language/text-table';
import { Stamp } from '../status';

const words = textTable<Record<Stamp, string>>(
  { pass: '已通过', deny: '已拒绝', close: '已关闭', overdue: '已过期' },
  { pass: 'Approved', deny: 'Refused', close: 'Closed', overdue: 'Expired' },
);

/** The outcome of an application or a task, stamped on its card. */
@Component({
  selector: 'app-stamps',
  template: `
    @for (stamp of stamps; track stamp) {
      <span [class]="stamp">{{ (isEnglish ? words.english : words.chinese)[stamp] }}</span>
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: none;
      align-content: start;
      gap: var(--ui-gap-2);
    }
    :host(:empty) {
      display: none;
    }
    span {
      padding: 1px 6px;
      border: 1.5px solid;
      border-radius: var(--ui-radius-tag);
      font-size: var(--ui-text-xs);
      font-weight: 600;
      text-align: center;
      color: var(--ui-text-3);
      rotate: -8deg;
    }
    .pass {
      color: var(--ion-color-success);
    }
    .deny {
      color: var(--ion-color-danger);
    }
  `,
})
export class StampsComponent {
  @Input() stamps: readonly Stamp[] = [];
  @Input() isEnglish = false;

  protected readonly words = words;
}
