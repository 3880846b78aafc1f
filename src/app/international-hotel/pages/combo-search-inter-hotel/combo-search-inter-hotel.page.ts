import { Component, OnInit, inject } from '@angular/core';
import { HotelSearchText } from '@app/hotel/hotel.models';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { KeywordPickerBase, entriesOf } from '@app/shared/search/keyword-picker.base';
import { SearchBarFrameComponent } from '@app/shared/search/search-bar-frame.component';
import { InternationalHotelService } from '../../international-hotel.service';

/** Narrows the list to one hotel, or to a free text. */
@Component({
  selector: 'app-search-by-text',
  templateUrl: './combo-search-inter-hotel.page.html',
  imports: [PAGE_CONTROLS, SearchBarFrameComponent],
})
export class ComboSearchInterHotelPage extends KeywordPickerBase<HotelSearchText> implements OnInit {
  private readonly hotelService = inject(InternationalHotelService);

  ngOnInit(): void {
    void this.doRefresh();
  }

  onSelect(searchText: HotelSearchText = { Text: this.typedText }): Promise<void> {
    return this.pick(() => this.hotelService.changeSearch({ searchText }));
  }

  protected load(keyword: string, pageIndex: number): Promise<HotelSearchText[] | undefined> {
    return entriesOf(this.hotelService.searchHotel(keyword, pageIndex));
  }
}
