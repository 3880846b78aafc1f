import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { injectOpenPage } from '@app/core/routing/open-page';
import { nightlyPrices } from '../../booking/room-prices';
import { RoomReviewBase, roomReviewTexts } from '../../booking/room-review.base';
import { ChangeRoomplanDateComponent } from '../../components/change-roomplan-date/change-roomplan-date.component';
import { RoomReviewComponent } from '../../components/room-review/room-review.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { HotelBookInfo, HotelPassengerBookInfo, RoomPlanEntity } from '../../hotel.models';
import { HotelService } from '../../hotel.service';

const imports = [ChangeRoomplanDateComponent, RoomReviewComponent, RoomWishesComponent];

@Component({
  selector: 'app-hotel-room-bookedinfos',
  templateUrl: './hotel-room-bookedinfos.page.html',
  imports,
})
export class HotelRoomBookedInfosPage extends RoomReviewBase {
  readonly canGoToNext = true;
  readonly langOpt = roomReviewTexts.chinese;
  protected readonly hotelService = inject(HotelService);
  readonly bookInfos$ = this.hotelService.getBookInfoSource();
  /** No button opens this sheet: it would change the dates of the search, but not those of the chosen rooms. */
  protected isShowChangeDate = false;

  private readonly openPage = injectOpenPage();
  private readonly router = inject(Router);

  override numberOf({ credential }: HotelPassengerBookInfo): string | undefined {
    return credential?.Number;
  }

  onShowRoomDetail(choice: HotelBookInfo): void {
    this.hotelService.showRoomDetailInfo = this.roomDetailOf(choice);
    void this.router.navigate(['hotel-room-detail']);
  }

  async nextStep(): Promise<void> {
    await this.openPage('hotel-book');
    await this.hotelService.dismissAllTopOverlays();
  }

  protected nightsOf(plan: RoomPlanEntity) {
    return plan.BeginDate ? nightlyPrices(plan) : [];
  }
}

@Component({
  selector: 'app-hotel-room-bookedinfos_en',
  templateUrl: './hotel-room-bookedinfos.page.html',
  imports,
})
export class HotelRoomBookedInfosEnPage extends HotelRoomBookedInfosPage {
  override readonly langOpt = roomReviewTexts.english;
}
