import { Component, OnInit, inject } from '@angular/core';
import { Page } from '@app/core/async/paged-list';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { KeywordPickerBase } from '@app/shared/search/keyword-picker.base';
import { SearchBarFrameComponent } from '@app/shared/search/search-bar-frame.component';
import { InternationalHotelService } from '../../international-hotel.service';
import { Nationality, filterCountries } from '../../rules/countries';

const PAGE_SIZE = 30;

/** Picks the guests' nationality, on which the rates of a hotel may depend. */
@Component({
  selector: 'app-select-nationality',
  templateUrl: './select-nationality.page.html',
  imports: [PAGE_CONTROLS, SearchBarFrameComponent],
})
export class SelectNationalityPage extends KeywordPickerBase<Nationality> implements OnInit {
  private readonly hotelService = inject(InternationalHotelService);

  ngOnInit(): void {
    void this.doRefresh();
  }

  onSelectCountry(country: Nationality): Promise<void> {
    return this.pick(() => this.hotelService.changeSearch({ country }));
  }

  protected async load(keyword: string, pageIndex: number): Promise<Page<Nationality>> {
    const found = filterCountries(await this.hotelService.getCountries(), keyword);
    const end = (pageIndex + 1) * PAGE_SIZE;
    return { items: found.slice(end - PAGE_SIZE, end), hasMore: found.length > end };
  }
}
