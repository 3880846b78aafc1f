import { Component, EventEmitter, Input, Output } from '@angular/core';

interface SideTab {
  label: string;
  active?: boolean;
  hasFilterItem?: boolean;
}

/** The tabs down the side of a panel. */
@Component({
  selector: 'app-side-tabs',
  template: `
    @for (tab of tabs; track $index) {
      <button
        type="button"
        role="tab"
        [class.is-on]="tab.active"
        [class.is-set]="tab.hasFilterItem"
        [attr.aria-selected]="!!tab.active"
        (click)="pick.emit(tab)"
      >
        {{ tab.label }}
      </button>
    }
  `,
  host: { class: 'ui-side', role: 'tablist', 'aria-orientation': 'vertical' },
})
export class SideTabsComponent<Tab extends SideTab> {
  @Input({ required: true }) tabs: Tab[] = [];
  @Output() readonly pick = new EventEmitter<Tab>();
}
