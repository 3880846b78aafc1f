import { Injectable, inject } from '@angular/core';
import { isSameId } from '@app/core/models/same-id';
import { TabMemory } from '@app/core/storage/tab-memory';
import { SearchHotelModel } from '@app/hotel/hotel.models';
import { HotelLocator } from '@app/hotel/state/hotel-locator';
import { HotelSearch } from '@app/hotel/state/hotel-search';
import { RECOMMENDED_CITY } from './home-content';

interface FormerSearch extends Pick<SearchHotelModel, 'destinationCity' | 'myPosition'> {
  hasLocated: boolean;
}

/** A look at a recommended hotel, from which the traveller comes back to the city of his own search. */
@Injectable({ providedIn: 'root' })
export class HotelDetour {
  private readonly locator = inject(HotelLocator);
  private readonly search = inject(HotelSearch);
  private former?: FormerSearch;

  constructor() {
    inject(TabMemory).keep(
      'hotel detour',
      () => this.former,
      (former) => (this.former = former),
    );
  }

  /** Rooms and travel policy are requested for the search's destination, so it must be the hotel's own city. */
  begin(): void {
    // The page of the one before may not have opened.
    this.end();
    const { destinationCity, myPosition } = this.search.getSearchHotelModel();
    this.former = { destinationCity, myPosition, hasLocated: this.locator.hasLocated };
    this.search.setDestination(RECOMMENDED_CITY);
  }

  /** Tells whether the device was located meanwhile, which the search could not follow. */
  end(): boolean {
    const { former, locator, search } = this;
    this.former = undefined;
    if (!former || !isSameId(search.getSearchHotelModel().destinationCity?.Code, RECOMMENDED_CITY.Code)) return false;
    const { hasLocated, ...place } = former;
    search.changeSearch(place);
    const isNewlyLocated = locator.hasLocated && !hasLocated;
    locator.hasLocated = hasLocated;
    return isNewlyLocated;
  }
}
