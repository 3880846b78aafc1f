import { expectShown, openAs, tap } from '../support/app';
import { dayFromNow } from '../support/flight-choice';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';
import { chooseTrain, trainForm, trainTotal } from '../support/train-booking';

test(
  'everybody can book a train',
  checkScreens({
    form: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-train' });
      await chooseTrain(page, { seat: '一等座', date: dayFromNow(1) });
      await tap(trainForm(page), '旅客信息');
      await tap(trainForm(page), 'F');
    },
    fees: async (page) => {
      await trainTotal(page).click();
      await expectShown(page, '票价');
    },
  }),
);
