import { Component } from '@angular/core';
import { roomBookingTexts } from '../../booking/room-booking.texts';
import { RoomFormComponent } from '../../components/room-form/room-form.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { HotelBookBase } from './hotel-book.base';
import { baseStyle } from './hotel-book.styles';

const imports = [RoomFormComponent, RoomWishesComponent];

/** The booking page of the base style. */
@Component({
  selector: 'app-book',
  templateUrl: './hotel-book.page.html',
  imports,
})
export class BookPage extends HotelBookBase {
  readonly langOpt = roomBookingTexts.chinese;
  protected readonly style = baseStyle;
  protected override readonly extraPayWays = [];
}

@Component({
  selector: 'app-book_en',
  templateUrl: './hotel-book.page.html',
  imports,
})
export class BookEnPage extends BookPage {
  override readonly langOpt = roomBookingTexts.english;
}
