import { expectShown, openAs, tap } from '../support/app';
import { chooseGpFlight } from '../support/flight-gp';
import { confirmGpPick, gpForm, gpPassengerForm, openGpPicker } from '../support/flight-gp-booking';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

test(
  'the booking of a GP flight is accessible',
  checkScreens({
    picker: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-flight-gp' });
      await chooseGpFlight(page);
      await openGpPicker(page, '沈清和');
    },
    form: (page) => confirmGpPick(page),
    passenger: async (page) => {
      await tap(gpForm(page), '沈清和');
      await expectShown(page, '公务卡发卡行');
    },
    banks: async (page) => {
      await tap(gpPassengerForm(page), '中国建设银行');
      await expectShown(page, '热门');
    },
  }),
);
