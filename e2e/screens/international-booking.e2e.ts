import { expectShown, openAs, tap } from '../support/app';
import { journeyForm, journeyTotal, openJourneyForm } from '../support/international-booking';
import { searchJourney } from '../support/international-search';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

test(
  'the booking of an international flight is accessible',
  checkScreens({
    form: async (page, server) => {
      await openAs(page, server, 'lin');
      await searchJourney(page);
      await openJourneyForm(page);
      await tap(journeyForm(page), '旅客信息');
    },
    fees: async (page) => {
      await journeyTotal(page).click();
      await expectShown(page, '机票票价');
    },
  }),
);

test(
  'the English booking of an international flight is accessible',
  checkScreens({
    form: async (page, server) => {
      await openAs(page, server, 'lin', { style: 'en' });
      await searchJourney(page);
      await openJourneyForm(page);
    },
  }),
);
