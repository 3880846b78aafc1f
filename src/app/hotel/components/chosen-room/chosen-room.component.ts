import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import trashOutline from '@icons/trash-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { HotelPassengerBookInfo } from '../../hotel.models';
import { RoomShowItemComponent, RoomShowItemEnComponent } from '../room-show-item/room-show-item.component';

addIcons({ trashOutline });

/** A guest's room under the guest's name, which stays visible. The content is added at the end of the card. */
@Component({
  selector: 'app-chosen-room',
  template: `
    <div class="head">
      <h2 class="notranslate">
        {{ entry.credential?.Name ?? entry.passenger?.Name }}<small>{{ documentNumber }}</small>
      </h2>
      <ion-button fill="clear" color="danger" [attr.aria-label]="langOpt.remove" (click)="remove.emit()">
        <ion-icon slot="icon-only" name="trash-outline" aria-hidden="true" />
      </ion-button>
    </div>
    <div class="ui-card">
      @if (langOpt.isEnglish) {
        <app-room-show-item_en
          [bookInfo]="entry"
          [hotelLabel]="langOpt.hotelLabel"
          (showPriceDetailEvt)="showPrices.emit()"
          (showRoomDetail)="showRoomDetail.emit()"
        />
      } @else {
        <app-room-show-item
          [bookInfo]="entry"
          (showPriceDetailEvt)="showPrices.emit()"
          (showRoomDetail)="showRoomDetail.emit()"
        />
      }
      <ng-content />
    </div>
  `,
  styleUrl: './chosen-room.component.scss',
  imports: [IonButton, IonIcon, RoomShowItemComponent, RoomShowItemEnComponent],
})
export class ChosenRoomComponent {
  @Input({ required: true }) entry!: HotelPassengerBookInfo;
  @Input({ required: true }) langOpt!: { isEnglish: boolean; remove: string; hotelLabel?: string };
  @Input() documentNumber?: string;
  @Output() readonly remove = new EventEmitter<void>();
  @Output() readonly showPrices = new EventEmitter<void>();
  @Output() readonly showRoomDetail = new EventEmitter<void>();
}
