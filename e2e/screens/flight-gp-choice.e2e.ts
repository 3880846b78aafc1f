import { dayFromNow, openAs } from '../support/app';
import { flightsWithAllCabins } from '../support/flight-choice';
import { bookGpFare, openGpFlight, searchGpFlights } from '../support/flight-gp';
import { fillFlightSearch } from '../support/flight-search';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

const date = dayFromNow(7);

test(
  'the choice of a GP flight is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-flight-gp' });
      await fillFlightSearch(page, { to: '广州', date });
    },
    list: (page) => searchGpFlights(page),
    cabins: (page) => openGpFlight(page, flightsWithAllCabins(date, 'BJS', 'CAN')[0]),
    chosen: (page) => bookGpFare(page),
  }),
);
