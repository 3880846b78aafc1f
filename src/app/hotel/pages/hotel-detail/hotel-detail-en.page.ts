import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { Look } from '../../components/hotel-summary/hotel-summary.component';
import { HotelDetailBasePage } from './hotel-detail.base';
import { DETAIL_CONTROLS } from './hotel-detail.controls';
import { hotelDetailTexts } from '../../detail/hotel-detail.texts';

@Component({
  selector: 'app-hotel-detail_en',
  templateUrl: './hotel-detail.page.html',
  imports: [PAGE_CONTROLS, DETAIL_CONTROLS],
})
export class HotelDetailEnPage extends HotelDetailBasePage {
  readonly langOpt = hotelDetailTexts.english;
  protected readonly look: Look = 'english';
  protected override readonly roomDetailPath = 'hotel-room-detail_en';
  protected override readonly canFilterPolicy = false;
}
