import { InjectionToken } from '@angular/core';
import { FlightCityOptions } from '../city/flight-city.models';
import { FlightJourneyEntity, FlightSegmentEntity } from '../models/flight.models';
import { detailOf } from '../rules/flight-list';

/** The differences between ordinary and GP flights, up to the booking page. */
export interface FlightProduct {
  /** The right that booking requires. `TabMemory` also uses it as a key. */
  bookRight: 'flight' | 'flightGp';
  paths: { list: string; cabins: string; chosen: string };
  /** The user's id is added to `goDate`. */
  storageKeys: { fromCity: string; toCity: string; goDate: string };
  cityPicker: FlightCityOptions;
  /** `policy` is missing if no travel policy applies to the fares. */
  methods: { list: string; detail: string; policy?: string };
  /** The number of passengers in a request for fares while none has been added. */
  fewestPassengers: number;
  detailKeyOf(flight: FlightSegmentEntity): string | undefined;
  detailOf(answer: FlightJourneyEntity, flight: FlightSegmentEntity): FlightSegmentEntity | undefined;
}

export const ORDINARY_FLIGHTS: FlightProduct = {
  bookRight: 'flight',
  paths: { list: 'flight-list', cabins: 'flight-item-cabins', chosen: 'selected-flight-bookinfos' },
  storageKeys: { fromCity: 'fromCity', toCity: 'toCity', goDate: 'last_selected_flight_goDate_' },
  cityPicker: { pageClassName: 'flight-city-page-container' },
  methods: {
    list: 'TmcApiFlightUrl-Home-Index',
    detail: 'TmcApiFlightUrl-Home-Detail',
    policy: 'TmcApiFlightUrl-Home-NewPolicy',
  },
  fewestPassengers: 1,
  detailKeyOf: (flight) => flight.Variables?.DetailKey,
  detailOf,
};

export const FLIGHT_PRODUCT = new InjectionToken<FlightProduct>('flight product');
