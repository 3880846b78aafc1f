import { expectShown, openAs, tap } from '../support/app';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';
import { chosenTrains, listTomorrowsTrains, openSeat, tapSeat, trainList, trainRows } from '../support/train-list';

test(
  'the train list is accessible',
  checkScreens({
    'list with open seats': async (page, server) => {
      await openAs(page, server, 'lin', { path: 'train-list' });
      await listTomorrowsTrains(page);
      await openSeat(page);
    },
    'chosen trains': async (page) => {
      await tapSeat(page);
      await expectShown(page, '已选火车信息');
    },
    timetable: async (page) => {
      await chosenTrains(page).locator('app-back-button').click();
      await tap(trainRows(page).first(), '经停信息');
      await expectShown(page, '序列');
    },
    filter: async (page) => {
      await page.locator('app-trainschedule app-back-button').click();
      await tap(trainList(page), '筛选');
      await expectShown(page, '只看有票');
    },
  }),
);
