import { tap } from '../support/app';
import { addCompanion, chooseRoomAbroad, submitButton } from '../support/international-hotel-booking';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the booking of a room abroad is accessible',
  checkScreens({
    'form with a companion': async (page, server) => {
      await chooseRoomAbroad(page, server);
      await addCompanion(page, 'GU', '');
    },
  }),
);

test(
  'the English booking of a room abroad is accessible',
  checkScreens({
    rooms: (page, server) => chooseRoomAbroad(page, server, 'en'),
    form: async (page) => {
      await tap(page, 'Next');
      await expect(submitButton(page)).toBeEnabled();
    },
  }),
);
