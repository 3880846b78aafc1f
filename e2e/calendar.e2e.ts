import dayjs from 'dayjs';
import { HOME_TAB, expectShown, openAs, shown, tap } from './support/app';
import { openCalendar, pickDays } from './support/calendar';
import { pressBack, pressBackAndStay, pullToRefresh } from './support/gestures';
import { expect, test } from './support/test';

test('a traveller pulls the calendar down to load an earlier month, then scrolls to a distant day', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'search-flight' });
  const block = page.locator('app-search-day-comp').first();
  await block.click();
  await expect(page.locator('app-tmc-calendar app-refresher')).toBeAttached();
  await pullToRefresh(page);
  // The calendar begins with the month of tomorrow's flight.
  await expectShown(page, dayjs().add(1, 'day').subtract(1, 'month').format('YYYY年MM月'));

  const distantDay = dayjs().add(4, 'month').format('YYYY-MM-DD');
  await pickDays(page, distantDay);
  await expect(block).toContainText(distantDay);
});

test('the browser’s back button closes the calendar first, and leaves the page next', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await tap(page, '机票');
  await page.locator('app-search-day-comp').first().click();
  await expect(openCalendar(page)).toBeVisible();
  await pressBackAndStay(page);
  await expect(openCalendar(page)).toHaveCount(0);
  await pressBack(page);
  await expect(page).toHaveURL(HOME_TAB);
});

test.describe('with a mouse', () => {
  test.use({ isMobile: false, hasTouch: false });

  test('dragging the calendar down loads an earlier month', async ({ page, server }) => {
    await openAs(page, server, 'lin', { path: 'search-flight' });
    await page.locator('app-search-day-comp').first().click();
    await openCalendar(page).locator('h2').first().hover();
    const earlierMonth = dayjs().add(1, 'day').subtract(1, 'month').format('YYYY年MM月');
    await expect(async () => {
      await page.mouse.move(200, 250);
      await page.mouse.down();
      await page.mouse.move(200, 450, { steps: 10 });
      await page.mouse.up();
      await expect(shown(page, earlierMonth)).toBeVisible({ timeout: 1000 });
    }).toPass();
  });
});
