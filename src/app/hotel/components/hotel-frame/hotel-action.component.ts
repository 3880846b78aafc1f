import { Component, Input } from '@angular/core';
import personAddOutline from '@icons/person-add-outline.svg';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

addIcons({ personAddOutline });

/** A button in a hotel's header. A button for the guests also shows their number. */
@Component({
  selector: 'app-hotel-action',
  template: `
    <ion-button class="action">
      @if (isIcon) {
        <ion-icon name="person-add-outline" [attr.aria-label]="label" />
      } @else {
        <span>{{ label }}</span>
      }
      @if (count !== undefined) {
        <ion-badge color="danger">{{ count }}</ion-badge>
      }
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
    }
    ion-button.action {
      font-size: var(--ui-text-sm);
    }
    ion-icon {
      font-size: 20px;
    }
    ion-badge {
      margin-inline-start: 2px;
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class HotelActionComponent {
  @Input() label = '';
  @Input() count?: number;
  @Input() isIcon = false;
}
