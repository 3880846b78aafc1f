import { Injectable, inject } from '@angular/core';
import { isSameId } from '@app/core/models/same-id';
import { TabMemory } from '@app/core/storage/tab-memory';
import { HotelCityEntity, SearchHotelModel } from '../hotel.models';
import { HotelLocator } from './hotel-locator';
import { HotelSearch } from './hotel-search';

interface Detour {
  /** The code of the hotel's own city. */
  city: HotelCityEntity['Code'];
  former: Pick<SearchHotelModel, 'destinationCity' | 'myPosition'>;
  hadLocated: boolean;
}

/** A look at a hotel that was not searched for, from which the traveller comes back to the city of his own search. */
@Injectable({ providedIn: 'root' })
export class HotelDetour {
  private readonly locator = inject(HotelLocator);
  private readonly search = inject(HotelSearch);
  private detour?: Detour;

  constructor() {
    inject(TabMemory).keep(
      'hotel detour',
      () => this.detour,
      (detour) => (this.detour = detour),
    );
  }

  /** Rooms and travel policy are requested for the search's destination, so it must be the hotel's own city. */
  begin(city: HotelCityEntity): void {
    const { destinationCity, myPosition } = this.search.getSearchHotelModel();
    // The hotel before may have led to this one, or its page has not opened.
    const { former, hadLocated } = this.underWay ?? {
      former: { destinationCity, myPosition },
      hadLocated: this.locator.hasLocated,
    };
    this.detour = { city: city.Code, former, hadLocated };
    this.search.setDestination(city);
  }

  /** Tells whether the device was located meanwhile, which the search could not follow. */
  end(): boolean {
    const { locator, underWay } = this;
    this.detour = undefined;
    if (!underWay) return false;
    this.search.changeSearch(underWay.former);
    const isNewlyLocated = locator.hasLocated && !underWay.hadLocated;
    locator.hasLocated = underWay.hadLocated;
    return isNewlyLocated;
  }

  /** None once another city has been picked. */
  private get underWay(): Detour | undefined {
    const { destinationCity } = this.search.getSearchHotelModel();
    return isSameId(destinationCity?.Code, this.detour?.city) ? this.detour : undefined;
  }
}
