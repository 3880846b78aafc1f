import { tap } from '../support/app';
import { chooseArrivalTime, openHotelForm, openPlans, orderButton, warranty } from '../support/hotel-booking';
import { bookPlan } from '../support/hotel-detail';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the hotel booking is accessible',
  checkScreens({
    'form with a guarantee card': async (page, server) => {
      await openHotelForm(page, server, '到店付');
      await chooseArrivalTime(page, '21:00');
    },
    notice: async (page) => {
      await chooseArrivalTime(page, '18:00');
      await orderButton(page).click();
      await expect(warranty(page)).toBeVisible();
    },
  }),
);

test(
  'the English hotel booking is accessible',
  checkScreens({
    rooms: async (page, server) => {
      await openPlans(page, server, 'lin', { style: 'en' });
      await bookPlan(page, '标准价');
      await expect(page.locator('app-room-show-item_en')).toBeVisible();
    },
    form: async (page) => {
      await tap(page, 'Next');
      await expect(orderButton(page)).toBeEnabled();
    },
  }),
);
