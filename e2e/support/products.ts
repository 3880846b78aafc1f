import { Locator, Page, expect } from '@playwright/test';
import { answerAlert, dayFromNow, goTo } from './app';
import { BOOK as FLIGHT_BOOK, agreeToNotices, bookingPage } from './flight-booking';
import { chooseFlight } from './flight-choice';
import { chooseGpFlight } from './flight-gp';
import { GP_BOOK, confirmGpPick, giveContactAndConsent, gpForm, openGpPicker } from './flight-gp-booking';
import { HOTEL_BOOK, acceptWarranty, chooseArrivalTime, hotelForm } from './hotel-booking';
import { bookPlan, openHotel, tapRoom } from './hotel-detail';
import { JOURNEY_BOOK, journeyForm, openJourneyForm } from './international-booking';
import { INTER_HOTEL_BOOK, formAbroad } from './international-hotel-booking';
import { openHotelAbroad, openRoomFor } from './international-hotel-detail';
import { searchJourney } from './international-search';
import { addColleagues, passengerButton } from './passengers';
import { BOOK as TRAIN_BOOK, chooseTrain, trainForm } from './train-booking';

/** The fewest steps to book a product in the default style, for a user who books for others. */
export interface Product {
  name: string;
  /** Finds the traveller on a page or in a record. */
  traveller: RegExp;
  bookMethod: string;
  form(page: Page): Locator;
  /** Goes from the home tab to a completely filled form. */
  fillForm(page: Page): Promise<void>;
  /** Answers the questions between the tap on Book and the request. */
  confirm?(page: Page): Promise<void>;
  /** The app also tells users who book for others that the order is being booked. */
  tellsToWait?: boolean;
}

const COLLEAGUE = '林知远';
const COLLEAGUE_TRACES = /林知远|ZHIYUAN|"1001"/;
const FREQUENT_FLYER = '顾南乔';

export const products: Product[] = [
  {
    name: 'flights',
    traveller: COLLEAGUE_TRACES,
    bookMethod: FLIGHT_BOOK,
    form: bookingPage,
    async fillForm(page) {
      await chooseFlight(page, { passengers: [COLLEAGUE], cabin: 'success' });
      await agreeToNotices(page);
    },
  },
  {
    name: 'GP flights',
    traveller: /顾南乔|E204/,
    bookMethod: GP_BOOK,
    form: gpForm,
    tellsToWait: true,
    async fillForm(page) {
      await chooseGpFlight(page);
      await openGpPicker(page, FREQUENT_FLYER);
      await confirmGpPick(page);
      await giveContactAndConsent(page);
    },
  },
  {
    name: 'international flights',
    traveller: COLLEAGUE_TRACES,
    bookMethod: JOURNEY_BOOK,
    form: journeyForm,
    async fillForm(page) {
      await searchJourney(page, { passengers: [COLLEAGUE] });
      await openJourneyForm(page);
    },
  },
  {
    name: 'hotels',
    traveller: COLLEAGUE_TRACES,
    bookMethod: HOTEL_BOOK,
    form: hotelForm,
    async fillForm(page) {
      await goTo(page, 'search-hotel');
      await passengerButton(page).click();
      await addColleagues(page, [COLLEAGUE]);
      await openHotel(page);
      await tapRoom(page);
      await bookPlan(page, '标准价');
      await chooseArrivalTime(page, '18:00');
    },
    confirm: acceptWarranty,
  },
  {
    name: 'international hotels',
    traveller: COLLEAGUE_TRACES,
    bookMethod: INTER_HOTEL_BOOK,
    form: formAbroad,
    tellsToWait: true,
    async fillForm(page) {
      await openHotelAbroad(page);
      await openRoomFor(page, COLLEAGUE);
      await bookPlan(page, '标准价');
    },
    confirm: acceptWarranty,
  },
  {
    name: 'trains',
    traveller: COLLEAGUE_TRACES,
    bookMethod: TRAIN_BOOK,
    form: trainForm,
    async fillForm(page) {
      await goTo(page, 'search-train');
      await chooseTrain(page, { passengers: [COLLEAGUE], date: dayFromNow(1) });
    },
    confirm: (page) => answerAlert(page, '每个账号最多添加15个'),
  },
];

/** Taps three times before the screen is drawn again. */
export async function tapBookThrice(product: Product, page: Page) {
  const button = product.form(page).locator('.ui-pay ion-button').last();
  await expect(button.getByRole('button')).toBeEnabled();
  await button.evaluate((host: HTMLElement) => [host.click(), host.click(), host.click()]);
}
