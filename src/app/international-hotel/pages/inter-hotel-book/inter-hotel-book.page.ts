import { Component } from '@angular/core';
import { RoomFormComponent } from '@app/hotel/components/room-form/room-form.component';
import { CheckInPersonsComponent } from './check-in-persons.component';
import { InterHotelBookBase } from './inter-hotel-book.base';
import { baseStyle } from './inter-hotel-book.styles';
import { interHotelBookTexts } from './inter-hotel-book.texts';

const imports = [CheckInPersonsComponent, RoomFormComponent];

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
  selector: 'app-inter-hotel-book_en',
  templateUrl: './inter-hotel-book.page.html',
  imports,
})
export class InterHotelBookEnPage extends InterHotelBookPage {
  override readonly langOpt = interHotelBookTexts.english;
}
