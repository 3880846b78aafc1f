import { Component } from '@angular/core';
import { Look } from '@app/hotel/components/hotel-summary/hotel-summary.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { InternationalHotelDetailBasePage } from './international-hotel-detail.base';
import { DETAIL_CONTROLS } from './international-hotel-detail.controls';
import { interHotelDetailTexts } from './international-hotel-detail.texts';

@Component({
  selector: 'app-international-hotel-detail_em',
  templateUrl: './international-hotel-detail.page.html',
  imports: [PAGE_CONTROLS, DETAIL_CONTROLS],
})
export class InternationalHotelDetailEnPage extends InternationalHotelDetailBasePage {
  readonly langOpt = interHotelDetailTexts.english;
  protected readonly look: Look = 'english';
}
