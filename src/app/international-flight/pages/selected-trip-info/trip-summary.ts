import { InternationalFlightSegment } from '../../international-flight.models';
import {
  FlightVoyageType,
  InternationalFlightSearchModel,
  InternationalFlightTrip,
} from '../../international-search.models';
import { getFlyTime } from '../../rules/route-list';

const joined = (gap: string, ...parts: (string | undefined)[]) => parts.filter(Boolean).join(gap);

/** The airport where the traveller changes planes, or both airports if they differ. */
export function getTransferSegments(landed: InternationalFlightSegment, next?: InternationalFlightSegment): string {
  if (!next?.FromAirport) return '';
  const arrival = [landed.ToCityName, landed.ToAirport, landed.ToAirportName];
  if (landed.ToAirport === next.FromAirport && landed.ToAirportName === next.FromAirportName)
    return joined('  ', ...arrival);
  return `${joined(' ', ...arrival)}   |   ${joined(' ', next.FromCityName, next.FromAirport, next.FromAirportName)}`;
}

/** Whether the journey has no flight home. Border officers may ask for one. */
export function getOneWay({
  voyageType,
  trips,
}: Pick<InternationalFlightSearchModel, 'voyageType' | 'trips'>): boolean {
  if (voyageType !== FlightVoyageType.MultiCity) return voyageType === FlightVoyageType.OneWay;
  return trips.at(0)?.fromCity?.CountryCode === 'CN' && trips.at(-1)?.toCity?.CountryCode !== 'CN';
}

/** Times are local to the airports, so they are cut from the text, not parsed as dates. */
export function summaryOf({ id, fromCity, toCity, bookInfo }: InternationalFlightTrip) {
  const { fromSegment: first, toSegment: last, flightRoute: route } = bookInfo ?? {};
  const flights = route?.transferSegments ?? [];
  return {
    id,
    isChosen: !!route,
    heading: joined(' ', first?.TakeoffTime?.slice(5, 10), joined('-', fromCity?.CityName, toCity?.CityName)),
    flyTime: route?.Duration ? getFlyTime(route.Duration) : '',
    takeoff: first?.TakeoffTime?.slice(11, 16),
    from: joined(' ', first?.FromAirport, first?.FromAirportName, first?.FromTerminal),
    changes: flights.map((flight, index) => getTransferSegments(flight, flights[index + 1])).filter(Boolean),
    arrival: last?.ArrivalTime?.slice(11, 16),
    dayShift: route?.addDays ? `${route.addDays > 0 ? '+' : ''}${route.addDays}` : '',
    to: joined(' ', joined('', last?.ToAirport, last?.ToAirportName), last?.ToTerminal),
    flights,
  };
}

export type TripSummary = ReturnType<typeof summaryOf>;
