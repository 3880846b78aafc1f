import { inject } from '@angular/core';
import { Params } from '@angular/router';
import { getChinaDate } from '@app/core/app-helper/dates';
import { UserScope } from '@app/core/identity/user-scope';
import { isSameId } from '@app/core/models/same-id';
import { StorageService } from '@app/core/storage/storage.service';
import { datePart } from '@app/shared/calendar/days';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { BEIJING, SHANGHAI } from '@app/tmc/reference-data/start-cities';
import { FlightFront } from '../../flight-front';
import { SearchFlightModel } from '../../models/flight-search.models';
import { isAirport } from '../../rules/flight-search';

/**
 * Fills the search form before the user touches it: with his last search, or with the trip that a link names.
 * Create it in a field initialiser.
 */
export class SearchStart {
  private readonly storage = inject(StorageService);
  private readonly userScope = inject(UserScope);

  constructor(private readonly serviceOf: () => FlightFront) {}

  private get flightService(): FlightFront {
    return this.serviceOf();
  }

  async initFlightCities(): Promise<void> {
    const keys = this.flightService.product.storageKeys;
    const [fromCity, toCity] = await this.userScope.keep(
      Promise.all([
        this.storedCity(keys.fromCity, BEIJING),
        this.storedCity(keys.toCity, SHANGHAI),
        this.flightService.initLastSelectDate(),
      ]),
    );
    const model = this.flightService.getSearchFlightModel();
    const places = { fromCity, toCity, FromAsAirport: isAirport(fromCity), ToAsAirport: isAirport(toCity) };
    if (!model.isLocked) this.flightService.setSearchFlightModelSource({ ...model, ...places });
  }

  /** The trip that a link names; nothing when one of its cities is unknown. */
  async initTravelCondition({ FromCityCode, ToCityCode, StartDate }: Params): Promise<SearchFlightModel> {
    const places = await this.flightService.getAllLocalAirports();
    const [fromCity, toCity] = [FromCityCode, ToCityCode].map((code) =>
      places.find(({ CityCode }) => isSameId(CityCode, code)),
    );
    if (!fromCity || !toCity) return {};
    const day = datePart(String(StartDate).replaceAll('.', '-')) ?? '';
    const isUsable = /^\d/.test(day) && day >= getChinaDate();
    return { fromCity, toCity, ...(isUsable && { Date: day }) };
  }

  rememberCities({ fromCity, toCity }: SearchFlightModel): void {
    const keys = this.flightService.product.storageKeys;
    void this.storage.set(keys.fromCity, fromCity);
    void this.storage.set(keys.toCity, toCity);
  }

  private async storedCity(key: string, fallback: TrafficlineEntity): Promise<TrafficlineEntity> {
    const city = await this.storage.get<TrafficlineEntity>(key);
    return city?.Code ? city : { ...fallback };
  }
}
