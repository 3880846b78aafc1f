import { Component } from '@angular/core';
import { ApproverLevelsComponent } from '@app/booking/components/book-form/approver-levels.component';
import { BlockLayout } from '@app/booking/components/book-form/block-layout';
import { BookBlockDfComponent } from '@app/booking/components/book-form/book-block-df.component';
import { ContactsSectionComponent } from '@app/booking/components/book-form/contacts-section.component';
import { roomLayout } from '@app/hotel/booking/room-form';
import { GuaranteeCardComponent } from '@app/hotel/components/guarantee-card/guarantee-card.component';
import { RoomFrameComponent } from '@app/hotel/components/room-form/room-frame.component';
import { StayCardComponent } from '@app/hotel/components/stay-card/stay-card.component';
import { CheckInPersonsComponent } from './check-in-persons.component';
import { InterHotelBookBase } from './inter-hotel-book.base';
import { defaultStyle } from './inter-hotel-book.styles';
import { interHotelBookDfTexts } from './inter-hotel-book.texts';

/** The booking page of the default style. */
@Component({
  selector: 'app-inter-hotel-book-df',
  templateUrl: './inter-hotel-book-df.page.html',
  imports: [
    ApproverLevelsComponent,
    BookBlockDfComponent,
    CheckInPersonsComponent,
    ContactsSectionComponent,
    GuaranteeCardComponent,
    RoomFrameComponent,
    StayCardComponent,
  ],
})
export class InterHotelBookDfPage extends InterHotelBookBase {
  readonly langOpt = interHotelBookDfTexts;
  protected readonly style = defaultStyle;
  protected readonly layout: BlockLayout = { ...roomLayout, namesApproverInFull: true };
}
