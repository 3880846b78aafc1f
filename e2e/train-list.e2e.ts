import { Page } from '@playwright/test';
import { answerAlert, dayFromNow, expectShown, openAs, tap } from './support/app';
import { waitUntilStill } from './support/gestures';
import { addColleagues } from './support/passengers';
import { expect, test } from './support/test';
import { beginTrainChange } from './support/train-booking';
import {
  changeTrainDay,
  chosenTrains,
  expectTrainList,
  filterTrains,
  listTomorrowsTrains,
  openSeat,
  tapSeat,
  trainList,
  trainRows,
} from './support/train-list';
import { searchTrains } from './support/train-search';

const SEARCH = 'TmcApiTrainUrl-Home-Search';
const POLICY = 'TmcApiTrainUrl-Home-Policy';
const SCHEDULE = 'TmcApiTrainUrl-Home-Schedule';

const footer = (page: Page) => trainList(page).locator('ion-footer');
const dayAfter = async (page: Page) =>
  (await trainList(page).locator('.is-on + [data-date]').getAttribute('data-date')) ?? '';

async function pullFilter(page: Page, distance: number) {
  const heading = page.locator('app-train-filter h2');
  await heading.hover();
  const { y = 0 } = (await heading.boundingBox()) ?? {};
  await page.mouse.down();
  await page.mouse.move(195, y + distance, { steps: 5 });
  await page.mouse.up();
}

async function prices(page: Page) {
  const texts = await trainRows(page).locator('.ui-offer__money .ui-price').allTextContents();
  return texts.map((text) => Number(text.trim().slice(1)));
}

test('a traveller scrolls, sorts and filters the trains, and reads a timetable', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'train-list' });
  await listTomorrowsTrains(page);
  await expect(trainRows(page)).toHaveCount(15);
  await trainRows(page).last().scrollIntoViewIfNeeded();
  await expect(trainRows(page)).toHaveCount(30);

  await tap(footer(page), '价格');
  await tap(footer(page), '从低到高');
  await expectShown(footer(page), '从高到低');
  const shownPrices = await prices(page);
  expect(shownPrices).toEqual([...shownPrices].sort((one, other) => other - one));

  const otherKinds = trainRows(page).filter({ hasNotText: /K\d/ });
  await filterTrains(page, 'K-');
  await expect(otherKinds).toHaveCount(0);
  await tap(footer(page), '筛选');
  await pullFilter(page, 200);
  await expect(page.locator('app-train-filter')).toHaveCount(0);
  await tap(footer(page), '筛选');
  await pullFilter(page, 40);
  await tap(page.locator('app-train-filter'), '重置');
  await page.locator('.ui-sheet ion-backdrop').click({ position: { x: 195, y: 100 } });
  await expect(page.locator('app-train-filter')).toHaveCount(0);
  await expect(footer(page).locator('.is-set')).toBeVisible();

  for (let opening = 0; opening < 2; opening++) {
    await tap(trainRows(page).first(), '经停信息');
    await expect(page.locator('app-trainschedule .is-end')).toHaveCount(2);
    await page.locator('app-trainschedule app-back-button').click();
    await expect(page.locator('app-trainschedule')).toHaveCount(0);
  }
  expect(server.api.sent(SCHEDULE)).toHaveLength(1);
});

test('a tap on the ID card icon of a train explains the icon, and a tap beside it shows the seats', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'train-list' });
  await listTomorrowsTrains(page);
  const train = trainRows(page)
    .filter({ has: page.locator('.id-card') })
    .nth(5);
  const tapAt = async (offset: number) => {
    // When the seats open, they scroll into view. Before that, the loading overlay may still cover the list.
    await waitUntilStill(train);
    await train.locator('.ui-route').hover();
    const { x, y } = await train.locator('.id-card').evaluate((mark) => mark.getBoundingClientRect().toJSON());
    await page.mouse.click(x + offset, y + 5);
  };
  await tapAt(-8);
  await expect(train.locator('li').last()).toBeInViewport({ ratio: 1 });
  await tapAt(7);
  await answerAlert(page, '可刷身份证进站');
  await expect(train.locator('li').last()).toBeVisible();
});

test('the list shows only trains of the chosen day, even after late or failed responses', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'train-list' });
  await listTomorrowsTrains(page);

  const recover = server.api.fail(POLICY);
  await changeTrainDay(page, await dayAfter(page));
  await expectShown(page, '点击重试');
  await tap(footer(page), '时间');
  await expect(trainRows(page)).toHaveCount(0);
  recover();

  const lastDay = await dayAfter(page);
  const searches = server.api.sent(SEARCH).length;
  let release: (() => void) | undefined;
  const undo = server.api.intercept(SEARCH, (proceed) => new Promise<void>((go) => (release = go)).then(proceed));
  await tap(page, '点击重试');
  await expect.poll(() => server.api.sent(SEARCH)).toHaveLength(searches + 1);
  undo();
  // The loading overlay would block a tap until the back button closes it, so the test sends the click itself.
  await trainList(page).locator(`[data-date="${lastDay}"]`).dispatchEvent('click');
  await expectTrainList(page);
  release?.();

  await tapSeat(page);
  await expect(chosenTrains(page)).toContainText(lastDay);
});

test('a tap on a seat retries to load the staff record of a self-booker', async ({ page, server }) => {
  const recover = server.api.fail('HrApiUrl-Staff-Get');
  await openAs(page, server, 'lin');
  await tap(page, '火车票');
  await searchTrains(page);
  await expectTrainList(page);
  recover();
  await tapSeat(page);
  await expect(chosenTrains(page)).toBeVisible();
});

test('a secretary chooses seats for passengers who may book them, and replaces them', async ({ page, server }) => {
  await openAs(page, server, 'zhou', { path: 'train-list' });
  await listTomorrowsTrains(page);
  await tapSeat(page, '一等座');
  await answerAlert(page, '请添加旅客');
  await addColleagues(page, ['沈怀川', '苏念安']);

  const firstClass = async () => expect(await openSeat(page, '一等座'));
  await expect.poll(() => server.api.sent(POLICY)).toHaveLength(1);
  await (await firstClass()).toHaveClass('ui-fare success');
  await tap(page, '过滤差标');
  await page.getByRole('radio', { name: '苏念安' }).click();
  await tap(page.locator('ion-popover'), /^确 ?定$/);
  await (await firstClass()).toHaveClass('ui-fare danger');

  const cards = chosenTrains(page).locator('section');
  await tapSeat(page, '一等座');
  await answerAlert(page, /苏念安.*超标不可预订/);
  await expect(cards).toHaveText([/沈怀川.*一等座/]);
  await chosenTrains(page).locator('app-back-button').click();
  await tapSeat(page, '二等座');
  await expect(cards).toHaveText([/沈怀川.*一等座/, /苏念安.*二等座/]);
  await chosenTrains(page).locator('app-back-button').click();

  await tapSeat(page, '二等座');
  await answerAlert(page, '是否替换旅客的车次信息？');
  await page.getByRole('checkbox', { name: '沈怀川' }).click();
  await tap(page.locator('app-select-and-replaceinfo'), '确定');
  await expect(cards).toHaveText([/沈怀川.*二等座/, /苏念安.*二等座/]);

  await tap(cards.last(), '重选');
  await expect.poll(() => server.api.sent(POLICY)).toHaveLength(2);
  await (await firstClass()).toHaveClass('ui-fare danger');
  await page.goBack();
  await expect(page).toHaveURL(/#\/tabs/);
});

test('a range change cannot change the stations or go past the day of the old ticket', async ({ page, server }) => {
  const [lastDay, tooLate] = [2, 3].map((days) => dayFromNow(days));
  server.api.intercept('TmcApiTrainUrl-Home-GetExchangeInfo', async (proceed) => {
    const answer = await proceed();
    const OrderTrainTicket = { Id: 'old', OrderTrainTrips: [{ StartTime: `${lastDay}T10:00:00` }] };
    const range = { OrderTrainTicket, IsRangeExchange: true, RangeExchangeDateTip: '不得改到更晚' };
    return { ...answer, Data: { ...(answer.Data as object), ...range } };
  });
  // In the default style, the strip of days disables the later days itself.
  await beginTrainChange(page, server, { style: 'cn' });
  await searchTrains(page);
  await expectTrainList(page);
  await expect(trainList(page).locator('.cities button:enabled')).toHaveCount(0);

  await changeTrainDay(page, tooLate);
  await answerAlert(page, '不得改到更晚');
  await expect(trainList(page).locator('[data-date].is-on')).toHaveAttribute('data-date', lastDay);
  expect(server.api.sent(SEARCH)).toMatchObject([{ Date: lastDay }]);
});
