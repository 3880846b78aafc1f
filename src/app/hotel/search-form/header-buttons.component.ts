import { Component, Input } from '@angular/core';
import personAddOutline from '@icons/person-add-outline.svg';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import type { SearchFormBase } from './search-form.base';

addIcons({ personAddOutline });

type SearchPage = Pick<
  SearchFormBase,
  | 'langOpt'
  | 'isSelf'
  | 'canAddPassengers'
  | 'isShowSelectedInfos'
  | 'selectedBookInfosNumber'
  | 'selectedPassengers'
  | 'onSelectPassenger'
  | 'onOpenSelectedPassengers'
  | 'onShowSelectedBookInfos'
  | 'onShowStandardDesc'
>;

/** The end of the search pages' header: the chosen rooms, and the guests or the user's own policy. */
@Component({
  selector: 'app-hotel-search-buttons',
  template: `
    @if (page) {
      <ion-buttons>
        @if (page.isShowSelectedInfos) {
          <ion-button (click)="page.onShowSelectedBookInfos()">
            {{ page.langOpt.chosenRooms }}<ion-badge color="danger">{{ page.selectedBookInfosNumber }}</ion-badge>
          </ion-button>
        }
        @if (page.canAddPassengers) {
          <ion-button (click)="page.selectedPassengers ? page.onOpenSelectedPassengers() : page.onSelectPassenger()">
            @if (passengerText) {
              {{ passengerText }}
            } @else {
              <ion-icon name="person-add-outline" role="img" [attr.aria-label]="page.langOpt.addPassenger" />
            }
            <ion-badge color="danger">{{ page.selectedPassengers }}</ion-badge>
          </ion-button>
        }
        @if (page.isSelf) {
          <ion-button (click)="page.onShowStandardDesc()">{{ page.langOpt.standard }}</ion-button>
        }
      </ion-buttons>
    }
  `,
  styles: `
    ion-icon {
      margin-inline-end: -6px;
      font-size: 24px;
    }
    ion-badge {
      margin-inline-start: 2px;
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class HeaderButtonsComponent {
  @Input({ required: true }) page?: SearchPage;
  /** Shown instead of the icon. */
  @Input() passengerText?: string;
}
