import { Component } from '@angular/core';
import { RoomFactsComponent } from '../../components/room-facts/room-facts.component';
import { RoomDetailInfo } from '../../hotel.models';
import { picturesOr } from '../../rules/hotel-pictures';
import { RoomDetailBasePage } from './room-detail.base';

@Component({
  selector: 'app-room-detail_df',
  template: '<app-room-facts [info]="info" />',
  imports: [RoomFactsComponent],
})
export class RoomDetailDfPage extends RoomDetailBasePage {
  protected override handedOver(): RoomDetailInfo | undefined {
    const info = super.handedOver();
    return info && { ...info, roomImages: picturesOr(info.roomImages ?? [], this.hotelService.RoomDefaultImg) };
  }
}
