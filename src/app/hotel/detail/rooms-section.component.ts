import { Component, ContentChild, Input, TemplateRef } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { NoRoomsComponent } from '../components/room-list/no-rooms.component';
import { RoomListComponent } from '../components/room-list/room-list.component';
import { RoomRequest } from '../hotel.models';
import type { HotelRoomsBase } from './hotel-rooms.base';

type RoomsPage = Pick<
  HotelRoomsBase,
  | 'langOpt'
  | 'verdicts'
  | 'choice'
  | 'config'
  | 'loading'
  | 'doRefresh'
  | 'loadPolicy'
  | 'onShowRoomImages'
  | 'onShowRoomDetails'
>;

/** The rooms of a detail page, or a message if there are none. The template inside draws a plan, given a `RoomRequest`. */
@Component({
  selector: 'app-rooms-section',
  template: `
    @let verdicts = page.verdicts;
    @if (verdicts.hotel; as hotel) {
      @if (verdicts.failure; as reason) {
        <app-load-failure class="ui-card" [reason]="reason" [isCompact]="true" (retry)="page.loadPolicy(hotel)" />
      }
      <app-room-list
        [hotel]="hotel"
        [colors]="verdicts.colors"
        [langOpt]="page.langOpt"
        [planRow]="planRow"
        [standInImage]="standInImage"
        [showsPriceWhenFull]="showsPriceWhenFull"
        [hasPictureCount]="hasPictureCount"
        [defaultImage]="defaultImage || page.config?.DefaultImageUrl"
        [loadingImage]="page.config?.PrerenderImageUrl"
        (showRoomPlans)="page.choice.suggestGuest()"
        (showRoomImages)="page.onShowRoomImages(hotel, $event)"
        (showRoomDetails)="page.onShowRoomDetails(hotel, $event)"
      />
    }
    @if (!verdicts.hotel?.Rooms?.length) {
      <app-no-rooms [loading]="page.loading" (retry)="page.doRefresh()">{{ emptyText }}</app-no-rooms>
    }
  `,
  imports: [PAGE_CONTROLS, NoRoomsComponent, RoomListComponent],
})
export class RoomsSectionComponent {
  @Input({ required: true }) page!: RoomsPage;
  @Input({ required: true }) emptyText = '';
  /** Preferred to the company's default picture. */
  @Input() defaultImage?: string;
  @Input() standInImage?: string;
  @Input() showsPriceWhenFull = false;
  @Input() hasPictureCount = true;

  @ContentChild(TemplateRef) protected readonly planRow?: TemplateRef<RoomRequest>;
}
