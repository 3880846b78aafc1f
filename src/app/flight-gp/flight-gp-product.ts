import { detailOf } from '@app/flight/rules/flight-list';
import { FlightProduct } from '@app/flight/state/flight-product';

export const GP_FLIGHTS: FlightProduct = {
  bookRight: 'flightGp',
  paths: { list: 'flight-gp-list', cabins: 'flight-gp-item-cabins', chosen: 'selected-confirm-bookinfos-gp' },
  storageKeys: { fromCity: 'fromCity_gp', toCity: 'toCity_gp', goDate: 'last_selected_flight_gp_goDate_' },
  cityPicker: {
    pageClassName: 'flight-gp-city-page-container',
    historyKey: 'flight_cached_histories_cities_key',
    isShowSegs: false,
  },
  methods: { list: 'TmcApiFlightGpUrl-Home-Index', detail: 'TmcApiFlightGpUrl-Home-Detail' },
  fewestPassengers: 0,
  detailKeyOf: (flight) => flight.Variables?.SearchDetailArg,
  detailOf(answer, flight) {
    const detail = detailOf(answer, flight);
    const FlightRule = answer.FlightSegments?.find(({ Number }) => Number === flight.Number)?.FlightRule;
    return detail && { ...detail, FlightRule, Cabins: answer.FlightFares };
  },
};
