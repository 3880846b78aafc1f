import { openAs } from '../support/app';
import { hotelPage, planRows, roomRows, showHotelHeader, tapRoom } from '../support/hotel-detail';
import { openHotelAbroad } from '../support/international-hotel-detail';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the page of a hotel abroad is accessible',
  checkScreens({
    rooms: async (page, server) => {
      await openAs(page, server, 'lin');
      await openHotelAbroad(page);
      await tapRoom(page);
      await expect(planRows(page).locator('app-policy-button')).toHaveCount(5);
      await showHotelHeader(page);
    },
    room: async (page) => {
      await roomRows(page).getByRole('button', { name: '详情' }).first().click();
      await expect(hotelPage(page)).toHaveCount(0);
    },
  }),
);
