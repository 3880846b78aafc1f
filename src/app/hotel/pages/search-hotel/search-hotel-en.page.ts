import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HeaderButtonsComponent } from '../../search-form/header-buttons.component';
import { StayDatesComponent } from '../../search-form/stay-dates.component';
import { SearchHotelBasePage } from './search-hotel.base';
import { searchHotelTexts } from './search-hotel.texts';

/** The domestic hotel search in English. */
@Component({
  selector: 'app-search-hotel',
  templateUrl: './search-hotel.page.html',
  styleUrl: '../../search-form/search-form.scss',
  imports: [PAGE_CONTROLS, HeaderButtonsComponent, StayDatesComponent],
})
export class SearchHotelEnPage extends SearchHotelBasePage {
  readonly langOpt = searchHotelTexts.english;
  protected readonly hasNightsBelow = true;

  protected get cityName(): string | undefined {
    const city = this.searchHotelModel.destinationCity;
    return city?.EnglishName || city?.Name;
  }
}
