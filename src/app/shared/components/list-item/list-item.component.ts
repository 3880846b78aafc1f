import { Component, Input, numberAttribute } from '@angular/core';

/** A label with projected content beside it. */
@Component({
  selector: 'app-list-item',
  template: `
    <div class="label" [style.width.%]="(size / 12) * 100">{{ label }}</div>
    <div class="content"><ng-content /></div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
    }
    div {
      padding: var(--ui-gap-1) var(--ui-gap-2);
      overflow-wrap: anywhere;
    }
    .label {
      text-align: right;
      color: var(--ion-color-medium);
    }
    .content {
      flex: 1;
    }
  `,
})
export class ListItemComponent {
  @Input() label = '';
  /** The label's width, in twelfths of the row. */
  @Input({ transform: numberAttribute }) size = 3;
  // Accepted, and without effect.
  @Input() medium?: unknown;
  @Input() textwrap?: unknown;
  @Input() text?: unknown;
}
