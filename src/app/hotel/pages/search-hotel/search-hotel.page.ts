import { Component } from '@angular/core';
import { SearchDayComponent } from '@app/shared/calendar/search-day/search-day.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HeaderButtonsComponent } from './header-buttons.component';
import { SearchHotelBasePage } from './search-hotel.base';
import { searchHotelTexts } from './search-hotel.texts';

/** The domestic hotel search of styles that have none of their own. */
@Component({
  selector: 'app-search-hotel',
  templateUrl: './search-hotel.page.html',
  styleUrl: './search-hotel.page.scss',
  imports: [PAGE_CONTROLS, HeaderButtonsComponent, SearchDayComponent],
})
export class SearchHotelPage extends SearchHotelBasePage {
  readonly langOpt = searchHotelTexts.chinese;
  protected readonly hasNightsBelow = false;

  protected get cityName(): string | undefined {
    return this.searchHotelModel.destinationCity?.Name;
  }
}
