import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { nightlyPrices } from '../../booking/room-prices';
import { RoomReviewBase, roomReviewTexts } from '../../booking/room-review.base';
import { ChangeRoomplanDateComponent } from '../../components/change-roomplan-date/change-roomplan-date.component';
import { ChosenRoomComponent } from '../../components/chosen-room/chosen-room.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { HotelBookInfo, RoomPlanEntity } from '../../hotel.models';
import { HotelService } from '../../hotel.service';

const imports = [PAGE_CONTROLS, AsyncPipe, ChangeRoomplanDateComponent, ChosenRoomComponent, RoomWishesComponent];

@Component({
  selector: 'app-hotel-room-bookedinfos',
  templateUrl: './hotel-room-bookedinfos.page.html',
  styleUrl: '../../booking/room-review.scss',
  imports,
})
export class HotelRoomBookedInfosPage extends RoomReviewBase {
  protected readonly texts = roomReviewTexts.chinese;
  protected readonly hotelService = inject(HotelService);
  protected readonly bookInfos$ = this.hotelService.getBookInfoSource();
  /** Nothing offers the sheet: it would move the search, and leave the chosen rooms on their old dates. */
  protected isShowChangeDate = false;

  private readonly openPage = injectOpenPage();
  private readonly router = inject(Router);

  protected nightsOf(plan: RoomPlanEntity) {
    return plan.BeginDate ? nightlyPrices(plan) : [];
  }

  protected onShowRoomDetail(choice: HotelBookInfo): void {
    this.hotelService.showRoomDetailInfo = this.roomDetailOf(choice);
    void this.router.navigate(['hotel-room-detail']);
  }

  protected async nextStep(): Promise<void> {
    await this.openPage('hotel-book');
    await this.hotelService.dismissAllTopOverlays();
  }
}

@Component({
  selector: 'app-hotel-room-bookedinfos-en',
  templateUrl: './hotel-room-bookedinfos.page.html',
  styleUrl: '../../booking/room-review.scss',
  imports,
})
export class HotelRoomBookedInfosEnPage extends HotelRoomBookedInfosPage {
  protected override readonly texts = roomReviewTexts.english;
}
