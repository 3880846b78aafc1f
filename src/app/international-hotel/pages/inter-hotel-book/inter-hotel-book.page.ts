import { Component } from '@angular/core';
import { GuaranteeCardComponent } from '@app/hotel/components/guarantee-card/guarantee-card.component';
import { RoomRulesComponent } from '@app/hotel/components/room-rules/room-rules.component';
import {
  RoomShowItemComponent,
  RoomShowItemEnComponent,
} from '@app/hotel/components/room-show-item/room-show-item.component';
import { BOOKING_CONTROLS } from '@app/order/booking/booking-controls';
import { BookBlockComponent } from '@app/tmc/components/book-form/book-block.component';
import { CheckInPersonsComponent } from './check-in-persons.component';
import { InterHotelBookBase } from './inter-hotel-book.base';
import { baseStyle } from './inter-hotel-book.styles';
import { interHotelBookTexts } from './inter-hotel-book.texts';

const imports = [
  BOOKING_CONTROLS,
  BookBlockComponent,
  CheckInPersonsComponent,
  GuaranteeCardComponent,
  RoomRulesComponent,
  RoomShowItemComponent,
  RoomShowItemEnComponent,
];

/** The booking page of the base style. */
@Component({
  selector: 'app-inter-hotel-book',
  templateUrl: './inter-hotel-book.page.html',
  imports,
})
export class InterHotelBookPage extends InterHotelBookBase {
  readonly langOpt = interHotelBookTexts.chinese;
  protected readonly style = baseStyle;
}

@Component({
  selector: 'app-inter-hotel-book-en',
  templateUrl: './inter-hotel-book.page.html',
  imports,
})
export class InterHotelBookEnPage extends InterHotelBookPage {
  override readonly langOpt = interHotelBookTexts.english;
}
