import { Component, EventEmitter, Input, Output } from '@angular/core';
import caretDown from '@icons/caret-down.svg';
import caretUp from '@icons/caret-up.svg';
import { IonIcon, addIcons } from '@app/core/icons';

addIcons({ caretDown, caretUp });

export interface HotelQueryTab {
  id?: 'Recommended' | 'PriceStar' | 'Location' | 'Filter';
  label: string;
  isActive: boolean;
}

export const NO_TAB: HotelQueryTab = { label: 'none', isActive: false };

/** Opens and closes one panel. It must be inside a `.ui-filters`. */
@Component({
  selector: 'app-query-tab',
  template: `
    <button
      type="button"
      [class.is-on]="isActive"
      [class.is-set]="isSet"
      [attr.aria-expanded]="isActive"
      (click)="onActive()"
    >
      {{ tab.label }}
      <ion-icon aria-hidden="true" [name]="isActive ? 'caret-up' : 'caret-down'" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      flex: auto;
    }
    button {
      white-space: nowrap;
    }
    @media (max-width: 359px) {
      :host button {
        gap: 2px;
        font-size: var(--ui-text-xs);
      }
    }
    /* The dot takes no space, so that the text does not move. */
    :host button.is-set::after {
      margin: 10px -7px 0 -3px;
    }
  `,
  imports: [IonIcon],
})
export class QueryTabComponent {
  @Input({ required: true }) tab: Omit<HotelQueryTab, 'isActive'> = NO_TAB;
  @Input() isActive = false;
  /** Whether a filter of this panel is active in the list. */
  @Input() isSet = false;
  @Output() readonly active = new EventEmitter<HotelQueryTab>();

  onActive(): void {
    this.active.emit({ ...this.tab, isActive: !this.isActive });
  }
}
