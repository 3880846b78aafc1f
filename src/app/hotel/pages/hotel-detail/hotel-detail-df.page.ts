import { Component } from '@angular/core';
import { Params } from '@angular/router';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HotelEntity } from '../../hotel.models';
import { InfoRow, groupedInfoRows } from '../../rules/hotel-info';
import { Look } from '../../components/hotel-summary/hotel-summary.component';
import { HotelDetailBasePage } from './hotel-detail.base';
import { DETAIL_CONTROLS } from './hotel-detail.controls';
import { hotelDetailTexts } from '../../detail/hotel-detail.texts';

@Component({
  selector: 'app-hotel-detail-df',
  templateUrl: './hotel-detail.page.html',
  imports: [PAGE_CONTROLS, DETAIL_CONTROLS],
})
export class HotelDetailDfPage extends HotelDetailBasePage {
  readonly langOpt = hotelDetailTexts.defaultStyle;
  protected readonly look: Look = 'default';
  protected override readonly roomDetailPath = 'hotel-room-detail-df';

  protected override readQuery(query: Params): [string?, string?] {
    const firstOf = (...names: string[]) => names.map((name) => query[name]).find(Boolean);
    return [firstOf('hotelId', 'hotelid', 'id', 'Id'), firstOf('hotelprice', 'price', 'hotelPrice')];
  }

  protected override infoRowsOf(hotel?: HotelEntity): InfoRow[] {
    return groupedInfoRows(hotel?.HotelDetails);
  }

  protected override onShowBookInfos(): Promise<unknown> {
    return this.openPage('hotel-book');
  }
}
