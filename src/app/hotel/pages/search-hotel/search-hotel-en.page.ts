import { Component } from '@angular/core';
import { SearchDayComponent } from '@app/shared/calendar/search-day/search-day.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HeaderButtonsComponent } from './header-buttons.component';
import { SearchHotelBasePage } from './search-hotel.base';
import { searchHotelTexts } from './search-hotel.texts';

/** The domestic hotel search in English. */
@Component({
  selector: 'app-search-hotel-en',
  templateUrl: './search-hotel.page.html',
  styleUrl: './search-hotel.page.scss',
  imports: [PAGE_CONTROLS, HeaderButtonsComponent, SearchDayComponent],
})
export class SearchHotelEnPage extends SearchHotelBasePage {
  readonly langOpt = searchHotelTexts.english;
  protected readonly hasNightsBelow = true;

  protected get cityName(): string | undefined {
    const city = this.searchHotelModel.destinationCity;
    return city?.EnglishName || city?.Name;
  }
}
