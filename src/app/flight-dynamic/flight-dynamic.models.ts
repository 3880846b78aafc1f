import { TrafficlineEntity } from '@app/tmc/models/place.models';

export interface SearchDynamicModel {
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  /** The city's code, or the airport's code if `FromAsAirport` is set. */
  FromAirport?: string;
  ToAirport?: string;
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
  Date?: string;
  FlightNumber?: string;
}

/** One flight number between two airports on one day. Its times are local to their airports. */
export interface FlightDynamicEntity {
  FlightNumber?: string;
  AirlineName?: string;
  Date?: string;
  FromAirport?: string;
  ToAirport?: string;
  FromAirportName?: string;
  ToAirportName?: string;
  FromTerminal?: string;
  ToTerminal?: string;
  PlanTakeoffTime?: string;
  PlanArrivalTime?: string;
  RealTakeoffTime?: string;
  RealArrivalTime?: string;
  EstimateTakeoffTime?: string;
  EstimateArrivalTime?: string;
  StatusName?: string;
  /** How many minutes early it arrives. */
  Minute?: number | string;
  CkiCounter?: string;
  BoardingGate?: string;
  Carousel?: string;
  PlaneAge?: number | string;
  PlaneType?: string;
  AverageDelay?: number | string;
  TakeoffOntimeRate?: string;
  /** The flight that the same aircraft flies before this one. */
  PreviousFlightNumber?: string;
  PreviousFlightDate?: string;
  PreviousFromAirport?: string;
  PreviousToAirport?: string;
}

interface FlightQuery {
  Date: string;
  FlightNumber: string;
}

export interface RouteNamesQuery extends FlightQuery {
  /** The names of the two cities, joined by a comma. */
  distinguish: string;
}

/** `startDate` and `enDate` are planned times of day, not dates. */
export interface TimeWindowQuery extends FlightQuery {
  startDate?: string;
  enDate?: string;
}
