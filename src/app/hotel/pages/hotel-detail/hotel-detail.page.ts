import { Component, Injector, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { MapService } from '@app/core/map/map.service';
import { WechatHelper } from '@app/core/wechat/wechat-helper';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { Look } from '../../components/hotel-summary/hotel-summary.component';
import { HotelDetailResult } from '../../hotel.models';
import { HotelDetailBasePage } from './hotel-detail.base';
import { DETAIL_CONTROLS } from './hotel-detail.controls';
import { hotelDetailTexts } from '../../detail/hotel-detail.texts';

@Component({
  selector: 'app-hotel-detail',
  templateUrl: './hotel-detail.page.html',
  imports: [PAGE_CONTROLS, DETAIL_CONTROLS],
})
export class HotelDetailPage extends HotelDetailBasePage {
  readonly langOpt = hotelDetailTexts.chinese;
  protected readonly look: Look = 'base';
  private readonly injector = inject(Injector);

  protected override show(answer?: HotelDetailResult): void {
    if (!answer) void AppHelper.alert(this.langOpt.soldOut);
    super.show(answer);
  }

  protected override onOpenMap(): void {
    if (!this.hotel || !AppHelper.isWechatMini()) return super.onOpenMap();
    const { Lng, Lat, Name = '' } = this.hotel;
    const { latitude, longitude } = this.injector.get(MapService).bMapTransqqMap(Number(Lng), Number(Lat));
    // The mini program does not decode the name. So only the characters that would break the URL are encoded.
    const hotelName = Name.replace(/[&=?#]/g, encodeURIComponent);
    void WechatHelper.navigateInMini(`/pages/map/map?lat=${latitude}&lng=${longitude}&hotelName=${hotelName}`);
  }
}
