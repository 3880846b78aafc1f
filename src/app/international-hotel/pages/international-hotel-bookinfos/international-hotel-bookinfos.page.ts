import { Component, DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { isPassportHmTwPass } from '@app/booking/passengers/documents';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { injectOpenPage } from '@app/core/routing/open-page';
import { averagePrices } from '@app/hotel/booking/room-prices';
import { RoomReviewBase, roomReviewTexts } from '@app/hotel/booking/room-review.base';
import { RoomReviewComponent } from '@app/hotel/components/room-review/room-review.component';
import { HotelBookInfo, RoomPlanEntity } from '@app/hotel/hotel.models';
import { requestWithRetry } from '../../guests/request-with-retry';
import { InternationalHotelService } from '../../international-hotel.service';

/** The rooms chosen abroad. Every guest needs a passport or a travel permit to continue. */
@Component({
  selector: 'app-international-hotel-bookinfos',
  template: '<app-room-review [page]="this" />',
  imports: [RoomReviewComponent],
})
export class InternationalHotelBookinfosPage extends RoomReviewBase {
  readonly langOpt = roomReviewTexts.chinese;
  protected readonly hotelService = inject(InternationalHotelService);
  readonly bookInfos$ = this.hotelService.getBookInfoSource();

  private readonly destroyRef = inject(DestroyRef);
  private readonly goingOn = new Submission();
  private readonly openPage = injectOpenPage();
  private readonly router = inject(Router);

  get canGoToNext(): boolean {
    return this.hotelService.getBookInfos().some(({ bookInfo }) => bookInfo?.hotelEntity);
  }

  nextStep(): Promise<void> {
    return this.goingOn.run(async () => {
      const mayGoOn = await requestWithRetry(() => this.checkCredentialValidate());
      if (mayGoOn === undefined || this.destroyRef.destroyed) return;
      if (!mayGoOn) return this.askForPassport();
      await this.openPage('international-hotel-book');
      await this.hotelService.dismissAllTopOverlays();
    });
  }

  onShowRoomDetail(choice: HotelBookInfo): void {
    this.hotelService.showRoomDetailInfo = this.roomDetailOf(choice);
    void this.router.navigate(['international-room-detail']);
  }

  protected nightsOf(plan: RoomPlanEntity) {
    return averagePrices(plan);
  }

  protected async checkCredentialValidate(): Promise<boolean> {
    const lacking = () =>
      this.hotelService.getBookInfos().filter(({ credential }) => !isPassportHmTwPass(credential?.Type));
    if (lacking().length) await this.hotelService.checkCredentialValidate(lacking());
    return !lacking().length;
  }

  private async askForPassport(): Promise<void> {
    if (!(await AppHelper.alert('请您先维护护照或者港澳台通行证', true))) return;
    await this.router.navigate(['member-credential-management'], { queryParams: { addNew: true } });
  }
}

/** Does not check the documents: the booking page does. */
@Component({
  selector: 'app-international-hotel-bookinfos_en',
  template: '<app-room-review [page]="this" />',
  imports: [RoomReviewComponent],
})
export class InternationalHotelBookinfosEnPage extends InternationalHotelBookinfosPage {
  override readonly langOpt = { ...roomReviewTexts.english, nights: 'Night,', hotelLabel: 'Hotel name：' };

  protected override checkCredentialValidate(): Promise<boolean> {
    return Promise.resolve(true);
  }
}
