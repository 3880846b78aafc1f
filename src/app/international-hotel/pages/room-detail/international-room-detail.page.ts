import { Component, inject } from '@angular/core';
import { RoomFactsComponent } from '@app/hotel/components/room-facts/room-facts.component';
import { InternationalHotelService } from '../../international-hotel.service';

/** Shows the room that was handed over last. */
@Component({
  selector: 'app-room-detail',
  template: '<app-room-facts [info]="hotelService.showRoomDetailInfo" [isBrief]="true" [autoplay]="true" />',
  imports: [RoomFactsComponent],
})
export class InternationalRoomDetailPage {
  protected readonly hotelService = inject(InternationalHotelService);
}

@Component({
  selector: 'app-room-detail',
  template: '<app-room-facts [info]="hotelService.showRoomDetailInfo" />',
  imports: [RoomFactsComponent],
})
export class InternationalRoomDetailDfPage extends InternationalRoomDetailPage {}

@Component({
  selector: 'app-room-detail_en',
  template: `
    <app-room-facts titleEnd=" Details" [info]="hotelService.showRoomDetailInfo" [isBrief]="true" [autoplay]="true" />
  `,
  imports: [RoomFactsComponent],
})
export class InternationalRoomDetailEnPage extends InternationalRoomDetailPage {}
