import { TrafficlineEntity } from '@app/tmc/models/place.models';
import {
  FlightVoyageType,
  InternationalCabinType,
  InternationalFlightSearchModel,
} from '../international-search.models';

/** A multi-city search sends the airports' city codes, any other the picked codes, and only those of the first leg. */
export function getSearchC({ voyageType, trips }: InternationalFlightSearchModel) {
  const isMultiCity = voyageType === FlightVoyageType.MultiCity;
  const legs = isMultiCity ? trips : trips.slice(0, 1);
  const codeOf = (city?: TrafficlineEntity) => (isMultiCity && city?.AirportCityCode) || city?.Code || '';
  const days = trips.map(({ date }) => date);
  return {
    date: days.join(),
    days,
    fromAirports: legs.map(({ fromCity }) => codeOf(fromCity)),
    toAirports: legs.map(({ toCity }) => codeOf(toCity)),
  };
}

/** The fields that the requests for the list and for a route's fares have in common. */
export function searchQuery(model: InternationalFlightSearchModel) {
  const { date, fromAirports, toAirports } = getSearchC(model);
  return {
    Date: date,
    FromAirport: fromAirports.join(),
    ToAirport: toAirports.join(),
    VoyageType: model.voyageType,
    Cabin: InternationalCabinType[model.cabin.value],
  };
}
