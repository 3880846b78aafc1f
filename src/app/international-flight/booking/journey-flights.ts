import { isSameId } from '@app/core/models/same-id';
import { FlightRouteEntity, InternationalFlightFare, InternationalFlightSegment } from '../international-flight.models';
import { ChosenJourney } from './journey-booking.models';

/** The flights of the journey, which only the first passenger of a request contains. */
export interface Flights {
  FlightRoutes: FlightRouteEntity[];
  FlightSegments: InternationalFlightSegment[];
}

const NO_VIEW_FIELDS = {
  transferSegments: null,
  fromSegment: null,
  toSegment: null,
  minPriceFlightFare: null,
  flightFares: null,
  selectFlightFare: null,
  vmFares: null,
};

function routesOf({ FlightRouteIds = [] }: InternationalFlightFare, routes: readonly FlightRouteEntity[] = []) {
  return FlightRouteIds.flatMap((id) => routes.find(({ Id }) => isSameId(Id, id)) ?? []);
}

/** Copies the segments: all fares share them, but each fare has its own cabins. */
function inCabins(fare: InternationalFlightFare, segments: readonly InternationalFlightSegment[]) {
  return segments.map((segment) => {
    const { Id = '', Number: number = '', CabinCode } = segment;
    const ofFare = fare.CabinCodes?.[number] ?? fare.CabinCodes?.[Id];
    return { ...segment, CabinCode: fare.flightCabinCodeDis?.[number] || CabinCode || ofFare };
  });
}

export function flightsOfList({ fare, list }: ChosenJourney): Flights {
  const FlightRoutes = routesOf(fare, list.flightRoutesData);
  const ids = FlightRoutes.flatMap(({ FlightSegmentIds = [] }) => FlightSegmentIds);
  const segments = list.FlightSegments?.filter(({ Id }) => ids.some((id) => isSameId(Id, id))) ?? [];
  return { FlightRoutes, FlightSegments: inCabins(fare, segments) };
}

/** Only the fares of a detail response contain their routes. */
export function flightsOfFare(journey: ChosenJourney): Flights {
  const { fare, legs } = journey;
  const FlightRoutes = routesOf(fare, fare.flightRoutes);
  const segments = legs.at(-1)?.route.FlightSegments;
  if (FlightRoutes.length < legs.length || !segments?.length) return flightsOfList(journey);
  return { FlightRoutes, FlightSegments: inCabins(fare, segments) };
}

/** Removes the fields that the list page has added to the routes. */
export const bareFlights = ({ FlightRoutes, FlightSegments }: Flights, more: object = {}) => ({
  FlightRoutes: FlightRoutes.map((route) => ({ ...route, ...NO_VIEW_FIELDS, ...more })),
  FlightSegments,
});
