import dayjs from 'dayjs';
import { dayFromNow, expectShown, openAs, tap } from './support/app';
import { openCalendar, pickDays } from './support/calendar';
import { pressBack, tapTwice } from './support/gestures';
import { closeLongStayNotice, destination, stayDates } from './support/hotel-search';
import {
  INTER_LIST,
  chooseInPanel,
  interHotelRows,
  openSearchAbroad,
  pickEntry,
  picker,
  picks,
  searchAbroad,
} from './support/international-hotel-search';
import { expect, test } from './support/test';

const CITIES = 'TmcApiInternationalHotelUrl-Trafficline-Search';

test('the choices on the search form are sent with every request for the list', async ({ page, server }) => {
  const expectAsked = (fields: Record<string, unknown>) =>
    expect.poll(() => server.api.sent(INTER_LIST).at(-1)).toMatchObject(fields);
  await openSearchAbroad(page, server);

  await tap(page, '国籍');
  await picker(page).getByRole('searchbox').fill('japan');
  await expect(picks(page)).toHaveCount(1);
  await tapTwice(page, picks(page));
  await expect(picker(page)).toHaveCount(0);
  await tap(page, '入住人数');
  await page.getByRole('button', { name: '减少' }).click();
  await tap(page, '添加儿童');
  await tap(page, '1岁');
  await tap(page.locator('ion-action-sheet'), '小于1岁');
  await expect(page.locator('app-room-count-children')).toContainText('小于1岁');
  await tap(page, '确定');
  await expectShown(page, '1成人1儿童');
  await expect(destination(page)).toContainText('奥兰多');

  await searchAbroad(page);
  await expectAsked({ CityCode: 'US15760001', NationalityCode: 'JP', AdultCount: 1, PageIndex: 0 });
  await chooseInPanel(page, '推荐排序', '低价优先');
  await expectAsked({ Orderby: 'PriceAsc' });
  await expect(interHotelRows(page)).toHaveCount(20);
  await page.locator('app-paged-list-status').scrollIntoViewIfNeeded();
  await expect(interHotelRows(page)).toHaveCount(40);
  await expectAsked({ Orderby: 'PriceAsc', PageIndex: 1 });
  await chooseInPanel(page, '房价/星级', '四星', '五星', '1300以上', '确定');
  await expectAsked({ Orderby: 'PriceAsc', Stars: ['4', '5'], BeginPrice: '1300', EndPrice: '10000000', PageIndex: 0 });
  await chooseInPanel(page, '房价/星级', '重置', '确定');

  await tap(page, '关键字/酒店名');
  await pickEntry(page);
  await expect(interHotelRows(page)).toHaveCount(1);
  await page.locator('app-date-city .city').click();
  await picker(page).locator('ion-segment-button', { hasText: '欧洲' }).click();
  await expect.poll(() => server.api.sent(CITIES).at(-1)).toMatchObject({ DestinationAreaTypes: '9' });
  await pickEntry(page, '巴黎');
  await expectAsked({ CityCode: expect.stringMatching(/^FR/), Orderby: 'PriceAsc' });
  await expect(interHotelRows(page).first()).toContainText('巴黎');
  await expectShown(page, '关键字/酒店名');
});

for (const style of ['df', 'cn', 'en']) {
  test(`after midnight, a hotel abroad can be booked for last night, in style ${style}`, async ({ page, server }) => {
    // The days are in one month, so that the calendar shows them without scrolling.
    const nextMonth = dayjs().add(1, 'month').format('YYYY-MM');
    const [lastNight, today, shownFirst] = ['09', '10', '14'].map((day) => `${nextMonth}-${day}`);
    await page.clock.setFixedTime(`${today}T02:00:00+08:00`);
    if (style === 'df') await openSearchAbroad(page, server);
    else await openAs(page, server, 'lin', { style, path: 'search-international-hotel' });

    await stayDates(page).first().click();
    await expect(openCalendar(page).locator('[aria-pressed=true]').first()).toHaveAttribute('data-date', shownFirst);
    await pickDays(page, lastNight, today);
    await expect(stayDates(page).first()).toContainText('09');
    await searchAbroad(page);
    expect(server.api.sent(INTER_LIST)).toMatchObject([{ BeginDate: lastNight, EndDate: today }]);
  });
}

test('the list keeps its filters after an unconfirmed reset and after the same dates are picked again', async ({
  page,
  server,
}) => {
  const asked = () => server.api.sent(INTER_LIST);
  const panel = page.locator('app-drop-panel');
  const dates = page.locator('app-date-city button').first();
  await openSearchAbroad(page, server);
  await searchAbroad(page);

  await tap(page, '房价/星级');
  await panel.getByRole('slider').first().press('ArrowRight');
  await tap(panel, '确定');
  const fromHundredUp = { BeginPrice: '100', EndPrice: '10000000' };
  await expect.poll(() => asked().at(1)).toMatchObject(fromHundredUp);
  await expect(interHotelRows(page)).toHaveCount(20);

  await dates.click();
  await expect(openCalendar(page)).toBeVisible();
  await pressBack(page);
  await expect(openCalendar(page)).toHaveCount(0);
  await dates.click();
  await pickDays(page, dayFromNow(4), dayFromNow(5));
  await dates.click();
  await pickDays(page, dayFromNow(4), dayFromNow(20));
  await closeLongStayNotice(page);
  for (const text of ['房价/星级', '重置', '房价/星级']) await tap(page, text);
  await page.locator('app-paged-list-status').scrollIntoViewIfNeeded();
  await expect(interHotelRows(page)).toHaveCount(40);
  expect(asked().slice(2)).toMatchObject([{ ...fromHundredUp, PageIndex: 1 }]);

  await chooseInPanel(page, '推荐排序', '低价优先');
  await expect.poll(() => asked().at(3)).toMatchObject({ EndPrice: '1000000', PageIndex: 0 });
  expect(asked().at(3)).not.toHaveProperty('BeginPrice');
});
