import { Component } from '@angular/core';
import { BOOKING_CONTROLS } from '@app/order/booking/booking-controls';
import { BookBlockComponent } from '@app/tmc/components/book-form/book-block.component';
import { roomBookingTexts } from '../../booking/room-booking.texts';
import { GuaranteeCardComponent } from '../../components/guarantee-card/guarantee-card.component';
import { RoomRulesComponent } from '../../components/room-rules/room-rules.component';
import {
  RoomShowItemComponent,
  RoomShowItemEnComponent,
} from '../../components/room-show-item/room-show-item.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { HotelBookBase } from './hotel-book.base';
import { baseStyle } from './hotel-book.styles';

const imports = [
  BOOKING_CONTROLS,
  BookBlockComponent,
  GuaranteeCardComponent,
  RoomRulesComponent,
  RoomShowItemComponent,
  RoomShowItemEnComponent,
  RoomWishesComponent,
];

/** The booking page of the base style. */
@Component({
  selector: 'app-book',
  templateUrl: './hotel-book.page.html',
  styleUrl: './hotel-book.page.scss',
  imports,
})
export class BookPage extends HotelBookBase {
  readonly langOpt = roomBookingTexts.chinese;
  protected readonly style = baseStyle;
  protected override readonly extraPayWays = [];
}

@Component({
  selector: 'app-hotel-book-en',
  templateUrl: './hotel-book.page.html',
  styleUrl: './hotel-book.page.scss',
  imports,
})
export class BookEnPage extends BookPage {
  override readonly langOpt = roomBookingTexts.english;
}
