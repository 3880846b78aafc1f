import dayjs from 'dayjs';
import { expectShown, openAs } from './support/app';
import { pickDays } from './support/calendar';
import { pullToRefresh } from './support/gestures';
import { expect, test } from './support/test';

test('a traveller pulls an earlier month into the calendar, then scrolls on to a distant day', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'search-flight' });
  const block = page.locator('app-search-day-comp').first();
  // The calendar that is kept ready must behave like one built at the tap.
  await expect(page.locator('app-tmc-calendar')).toBeAttached();
  await block.click();
  await expect(page.locator('app-tmc-calendar app-refresher')).toBeAttached();
  await pullToRefresh(page);
  await expectShown(page, dayjs().subtract(1, 'month').format('YYYY年MM月'));

  const distantDay = dayjs().add(4, 'month').format('YYYY-MM-DD');
  await pickDays(page, distantDay);
  await expect(block).toContainText(distantDay);
});
