import { dayFromNow, openAs, tap } from '../support/app';
import { openCalendar, pickDays } from '../support/calendar';
import { submitButton } from '../support/flight-booking';
import {
  bookCabin,
  cabinButtons,
  expectChosen,
  flightsWithAllCabins,
  goOnToBooking,
  openCabinsOf,
} from '../support/flight-choice';
import { expectFlightList } from '../support/flight-list';
import { cityButtons, fillFlightSearch, pickCity, searchFlights } from '../support/flight-search';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

const date = dayFromNow(7);
const [flight] = flightsWithAllCabins(date);

test(
  'the flight search is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-flight' });
      await fillFlightSearch(page, {});
    },
    cities: async (page) => {
      await cityButtons(page).last().click();
      await expect(page.locator('app-search-flight-df').locator('xpath=ancestor::*[@inert]')).toBeAttached();
    },
    calendar: async (page) => {
      await pickCity(page, '上海');
      await page.locator('app-search-day-comp').first().click();
      await expect(openCalendar(page)).toBeVisible();
    },
    list: async (page) => {
      await pickDays(page, date);
      await searchFlights(page);
      await expectFlightList(page);
    },
    filter: async (page) => {
      await tap(page, /^\s*筛选\s*$/);
      await expect(page.getByRole('dialog', { name: '筛选' })).toBeVisible();
    },
  }),
);

test(
  'the flight booking is accessible',
  checkScreens({
    cabins: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-flight' });
      await searchFlights(page, { date });
      await openCabinsOf(page, flight);
      await expect(cabinButtons(page, 'warning').first()).toBeVisible();
    },
    chosen: async (page) => {
      await bookCabin(page, 'warning');
      await expectChosen(page, flight);
    },
    form: async (page) => {
      await goOnToBooking(page);
      await expect(submitButton(page)).toBeEnabled();
    },
    reasons: async (page) => {
      await page.locator('[illegalreasonsid] app-picker-row').click();
      await expect(page.getByRole('dialog', { name: /原因/ })).toBeVisible();
    },
  }),
);
