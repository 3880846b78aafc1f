import { Component } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Look } from '@app/hotel/components/hotel-summary/hotel-summary.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { requestWithRetry } from '../../guests/request-with-retry';
import { InternationalHotelDetailBasePage } from './international-hotel-detail.base';
import { DETAIL_CONTROLS } from './international-hotel-detail.controls';
import { interHotelDetailTexts } from './international-hotel-detail.texts';

@Component({
  selector: 'app-international-hotel-detail-df',
  templateUrl: './international-hotel-detail.page.html',
  imports: [PAGE_CONTROLS, DETAIL_CONTROLS],
})
export class InternationalHotelDetailDfPage extends InternationalHotelDetailBasePage {
  readonly langOpt = interHotelDetailTexts.defaultStyle;
  protected readonly look: Look = 'default';

  /** No later page asks a self-booker for a passport. */
  protected override async mayBook(): Promise<boolean> {
    const hasDocument = () => !!this.hotelService.getBookInfos().at(0)?.credential;
    if (hasDocument() || !(await this.pageScope.keep(this.staffService.isSelfBookType()))) return true;
    const isFound = await requestWithRetry(() => this.hotelService.initPassengerCredential().then(hasDocument));
    if (isFound === false && (await AppHelper.confirm('请先维护证件信息')))
      await this.openPage('member-credential-list');
    return !!isFound;
  }

  protected override onShowBookInfos(): Promise<unknown> {
    return this.router.navigate(['international-hotel-book_df']);
  }
}
