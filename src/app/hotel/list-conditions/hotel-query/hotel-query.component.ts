import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { HotelQueryModel } from '../../hotel-query.models';
import { HotelService } from '../../hotel.service';
import { choicesIn } from '../../rules/list-request';
import { queryBarTexts } from '../list-conditions.texts';
import { HotelQueryTab, NO_TAB, QueryTabComponent } from './query-tab.component';

const TABS = [
  { id: 'Recommended', dot: 'isRanks' },
  { id: 'PriceStar', dot: 'isStarPrice' },
  { id: 'Location', dot: 'isLocationAreas' },
  { id: 'Filter', dot: 'isFilters' },
] as const;

/** The four tabs above the hotel list. A tab has a dot if a filter of its panel is active in the list. */
@Component({
  selector: 'app-hotel-query',
  template: `
    @for (tab of tabs; track tab.id) {
      <app-query-tab
        [tab]="{ id: tab.id, label: langOpt[tab.id] }"
        [isActive]="activeTab.isActive && activeTab.id === tab.id"
        [isSet]="filterItemInfo[tab.dot]"
        (active)="activeFilter.emit($event)"
      />
    }
  `,
  host: { class: 'ui-filters' },
  imports: [QueryTabComponent],
})
export class HotelQueryComponent {
  @Input() langOpt = queryBarTexts.chinese;
  @Input() activeTab = NO_TAB;
  /** Null before the first request, because `?.` returns null in a template. */
  @Input() set asked(query: HotelQueryModel | null | undefined) {
    this.filterItemInfo = choicesIn(query ?? undefined);
  }
  @Output() readonly activeFilter = new EventEmitter<HotelQueryTab>();
  @Output() readonly hotelQueryChange = new EventEmitter<HotelQueryModel>();

  protected readonly tabs = TABS;
  protected filterItemInfo = choicesIn();
  private readonly hotelService = inject(HotelService);

  /** Clears the choices in all panels. */
  onReset(): void {
    this.hideQueryPannel();
    this.hotelService.setHotelQuerySource({
      searchGeoId: '',
      ranks: [],
      starAndPrices: [],
      locationAreas: [],
      filters: [],
    });
  }

  hideQueryPannel(): void {
    this.activeFilter.emit(NO_TAB);
  }

  /** Reloads the list with the given query, or with an empty one. */
  doRefresh(query?: HotelQueryModel): void {
    this.hideQueryPannel();
    this.hotelQueryChange.emit(query ? { ...query, searchGeoId: query.searchGeoId || query.Geos?.[0] || '' } : {});
  }
}
