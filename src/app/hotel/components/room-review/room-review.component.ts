import { AsyncPipe, NgTemplateOutlet } from '@angular/common';
import { Component, ContentChild, Input, TemplateRef } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import type { RoomReviewBase } from '../../booking/room-review.base';
import { HotelBookInfo } from '../../hotel.models';
import { ChosenRoomComponent } from '../chosen-room/chosen-room.component';

type ReviewPage = Pick<
  RoomReviewBase,
  | 'langOpt'
  | 'bookInfos$'
  | 'canGoToNext'
  | 'numberOf'
  | 'hasRoom'
  | 'doRefresh'
  | 'nextStep'
  | 'onRemoveBookInfo'
  | 'onShowPriceDetails'
  | 'onShowRoomDetail'
>;

/** The page that shows the guests' rooms before the booking. A template inside the element ends the card of each room. */
@Component({
  selector: 'app-room-review',
  templateUrl: './room-review.component.html',
  styleUrl: './room-review.component.scss',
  imports: [PAGE_CONTROLS, AsyncPipe, ChosenRoomComponent, NgTemplateOutlet],
})
export class RoomReviewComponent {
  @Input({ required: true }) page!: ReviewPage;
  @Input() hasFooter = true;

  @ContentChild(TemplateRef) protected readonly cardEnd?: TemplateRef<{ $implicit: HotelBookInfo }>;
}
