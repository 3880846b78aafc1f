import { dayFromNow, openAs } from '../support/app';
import { wellStockedFlights } from '../support/flight-choice';
import { bookGpFare, openGpFlight, searchGpFlights } from '../support/flight-gp';
import { fillFlightSearch } from '../support/flight-search';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

const date = dayFromNow(7);

test(
  'everybody can choose a GP fare',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-flight-gp' });
      await fillFlightSearch(page, { to: '广州', date });
    },
    list: (page) => searchGpFlights(page),
    cabins: (page) => openGpFlight(page, wellStockedFlights(date, 'BJS', 'CAN')[0]),
    chosen: (page) => bookGpFare(page),
  }),
);
