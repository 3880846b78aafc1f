import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { SearchFlightModel } from '../models/flight-search.models';

export const isAirport = (place?: TrafficlineEntity) => place?.Tag === 'Airport';

const codeOf = (place: TrafficlineEntity, isAsAirport?: boolean) => (isAsAirport ? place.Code : place.AirportCityCode);

/** The codes that the server is asked with, for the sides that have a place. */
export function codesOf({ fromCity, toCity, FromAsAirport, ToAsAirport }: SearchFlightModel): SearchFlightModel {
  return {
    ...(fromCity && { FromCode: codeOf(fromCity, FromAsAirport) }),
    ...(toCity && { ToCode: codeOf(toCity, ToAsAirport) }),
  };
}

export function swapped(model: SearchFlightModel): SearchFlightModel {
  return {
    ...model,
    fromCity: model.toCity,
    toCity: model.fromCity,
    FromCode: model.ToCode,
    ToCode: model.FromCode,
    FromAsAirport: model.ToAsAirport,
    ToAsAirport: model.FromAsAirport,
  };
}

/** A search between the whole cities of two airports. A side whose airport is not listed stays as in `model`. */
export function betweenCitiesOf(
  model: SearchFlightModel,
  places: readonly TrafficlineEntity[],
  fromAirport?: string,
  toAirport?: string,
): SearchFlightModel {
  const copyOf = (code?: string, fallback?: TrafficlineEntity) => {
    const place = places.find(({ Code }) => Code === code) ?? fallback;
    return place && { ...place };
  };
  return {
    ...model,
    fromCity: copyOf(fromAirport, model.fromCity),
    toCity: copyOf(toAirport, model.toCity),
    FromAsAirport: false,
    ToAsAirport: false,
  };
}
