import { Component } from '@angular/core';
import { ApproverLevelsComponent } from '@app/booking/components/book-form/approver-levels.component';
import { BookBlockDfComponent } from '@app/booking/components/book-form/book-block-df.component';
import { ContactsSectionComponent } from '@app/booking/components/book-form/contacts-section.component';
import { Bill } from '@app/booking/form/prices';
import { AppConfig } from '@app/core/config/app-config';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { HotelCombindInfo, RoomBookingForm } from '../../booking/room-booking.models';
import { roomBookingDfTexts } from '../../booking/room-booking.texts';
import { roomLayout } from '../../booking/room-form';
import { GuaranteeCardComponent } from '../../components/guarantee-card/guarantee-card.component';
import { RoomFrameComponent } from '../../components/room-form/room-frame.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { StayCardComponent } from '../../components/stay-card/stay-card.component';
import { HotelBookBase } from './hotel-book.base';
import { freeBookShares } from './hotel-book.rules';
import { defaultStyle } from './hotel-book.styles';

/** The booking page of the default style, which also supports "随心住". */
@Component({
  selector: 'app-book-df',
  templateUrl: './hotel-book-df.page.html',
  styleUrl: './hotel-book-df.page.scss',
  imports: [
    ApproverLevelsComponent,
    BookBlockDfComponent,
    ContactsSectionComponent,
    GuaranteeCardComponent,
    RoomFrameComponent,
    RoomWishesComponent,
    StayCardComponent,
    TextRowComponent,
  ],
})
export class BookDfPage extends HotelBookBase {
  readonly langOpt = { ...roomBookingDfTexts, total: '总计' };
  protected readonly style = defaultStyle;
  protected readonly layout = roomLayout;
  protected readonly freeBookShares = freeBookShares;
  /** The form shows sample data, in a test build without a chosen room. It cannot be booked. */
  protected isSample = false;

  override get bills(): Bill[] {
    return this.isSample ? [] : super.bills;
  }

  protected override hasChoices(): boolean {
    return super.hasChoices() || AppConfig.mockProBuild;
  }

  protected override async loadForm(): Promise<RoomBookingForm> {
    this.isSample = !super.hasChoices();
    if (!this.isSample) return super.loadForm();
    const [live, samples] = await Promise.all([this.getInitializeBookDto([]), import('./sample-booking')]);
    const { ServiceFees, Staffs, RoomPlans } = samples.SampleInitialBookDto;
    const entries = samples.SampleCombindInfos.map(({ bookInfo }) => bookInfo);
    return this.formOf(entries, Promise.resolve({ ...live, ServiceFees, Staffs, RoomPlans }));
  }

  protected override async mayBook(form: RoomBookingForm): Promise<boolean> {
    return !this.isSample && super.mayBook(form);
  }

  protected override noticeOf(first: HotelCombindInfo) {
    return { ...super.noticeOf(first), isShowCreditCard: first.creditCardInfo.isShowCreditCard };
  }
}
