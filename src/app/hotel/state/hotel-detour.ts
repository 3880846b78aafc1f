import { Injectable, inject } from '@angular/core';
import { isSameId } from '@app/core/models/same-id';
import { TabMemory } from '@app/core/storage/tab-memory';
import { HotelCityEntity, SearchHotelModel } from '../hotel.models';
import { HotelLocator } from './hotel-locator';
import { HotelSearch } from './hotel-search';

interface Detour {
  /** The hotel's own city: the very record of the search, which any pick replaces. */
  city?: HotelCityEntity;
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
      (detour) => (this.detour = detour && { ...detour, city: this.searchedAs(detour.city) }),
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
    this.search.setDestination(city);
    this.detour = { city: this.searchedAs(city), former, hadLocated };
  }

  end(): void {
    const { underWay } = this;
    this.detour = undefined;
    if (!underWay) return;
    this.search.changeSearch(underWay.former);
    // If the device was located meanwhile, the search could not follow.
    this.locator.hasLocated = underWay.hadLocated;
  }

  /** None once a city has been picked, be it the same. */
  private get underWay(): Detour | undefined {
    const { destinationCity } = this.search.getSearchHotelModel();
    return destinationCity && destinationCity === this.detour?.city ? this.detour : undefined;
  }

  private searchedAs(city?: HotelCityEntity): HotelCityEntity | undefined {
    const { destinationCity } = this.search.getSearchHotelModel();
    return isSameId(destinationCity?.Code, city?.Code) ? destinationCity : undefined;
  }
}
