import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HOTEL_LIST_CONTROLS } from './hotel-list-controls';
import { HotelListBasePage } from './hotel-list.base';
import { hotelListTexts } from './hotel-list.texts';

@Component({
  selector: 'app-hotel-list',
  templateUrl: './hotel-list.page.html',
  styleUrl: './hotel-list.page.scss',
  imports: [PAGE_CONTROLS, HOTEL_LIST_CONTROLS],
})
export class HotelListEnPage extends HotelListBasePage {
  readonly langOpt = hotelListTexts.english;
  protected override readonly hasEnglishPanel = true;
}
