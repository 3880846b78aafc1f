import { answerAlert, dayFromNow, goTo, openAs, tap } from './support/app';
import { pickDays } from './support/calendar';
import {
  NO_VERDICTS,
  bookPlan,
  expectNoVerdicts,
  hotelPage,
  policyRetry,
  roomRows,
  tapRoom,
} from './support/hotel-detail';
import { ROOM_FORBIDDEN, openHotelAbroad, tapHotelAbroad } from './support/international-hotel-detail';
import { addColleagues, passengerSelection } from './support/passengers';
import { expect, test } from './support/test';

const DETAIL = 'TmcApiInternationalHotelUrl-Home-Detail';
const POLICY = 'TmcApiInternationalHotelUrl-Home-Policy';

for (const [answer, outcome] of NO_VERDICTS)
  test(`after a policy request with ${answer}, the plans can be booked only after a retry`, async ({
    page,
    server,
  }) => {
    const recover = server.api.fail(POLICY, outcome);
    await openAs(page, server, 'lin');
    await openHotelAbroad(page);
    await expectNoVerdicts(page);

    recover();
    await policyRetry(page).click();
    await bookPlan(page, '限时特惠');
    await answerAlert(page, '已满房，不可预订');
    await bookPlan(page, '标准价');
    await expect(page).toHaveURL(/#\/international-hotel-book_df/);
  });

test('a tap on a plan retries to load the staff record of a self-booker', async ({ page, server }) => {
  const recover = server.api.fail('HrApiUrl-Staff-Get');
  await openAs(page, server, 'lin', { style: 'cn' });
  await openHotelAbroad(page);
  await tapRoom(page);
  await answerAlert(page, '请先添加旅客');
  await passengerSelection(page).locator('app-back-button').click();
  await expect(passengerSelection(page)).toHaveCount(0);

  recover();
  await bookPlan(page, '标准价');
  await expect(page).toHaveURL(/#\/international-hotel-bookinfos/);
});

test('a plan that is allowed without a guest can be refused for the added guest', async ({ page, server }) => {
  await openAs(page, server, 'zhou');
  await openHotelAbroad(page);
  await tapRoom(page, ROOM_FORBIDDEN);
  await answerAlert(page, '请先添加旅客');
  await passengerSelection(page).locator('app-back-button').click();
  await expect(passengerSelection(page)).toHaveCount(0);

  await bookPlan(page, '标准价');
  await answerAlert(page, '是否先添加旅客', '是');
  await addColleagues(page, ['林知远'], { document: '护照' });
  await answerAlert(page, '超标不可预订,房价超出每晚1200元的差旅标准');
  await expect(page).toHaveURL(/#\/international-hotel-detail_df/);
});

test('a change of the dates removes the old rooms, even if the request fails', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openHotelAbroad(page);
  const [BeginDate, EndDate] = [dayFromNow(8), dayFromNow(11)];
  const recover = server.api.fail(DETAIL);
  await hotelPage(page).locator('app-stay-row').click();
  await pickDays(page, BeginDate, EndDate);
  await answerAlert(page, /./);
  await expect(hotelPage(page).locator('app-stay-row')).toContainText('共3晚');
  await expect(roomRows(page)).toHaveCount(0);

  recover();
  await hotelPage(page).locator('app-load-failure ion-button').click();
  await expect(roomRows(page)).toHaveCount(6);
  expect(server.api.sent(DETAIL).at(-1)).toMatchObject({ BeginDate, EndDate });
});

test('in English, the list, the hotel page and the form show the English hotel name', async ({ page, server }) => {
  await openAs(page, server, 'lin', { style: 'en' });
  await expect(page).toHaveURL(/#\/tabs/);
  await goTo(page, 'international-hotel-list');
  const row = page.locator('app-inter-hotel-list-item').first();
  const name = (await row.locator('.name').textContent())?.trim() ?? '';
  expect(name).toMatch(/^Orlando /);
  await tapHotelAbroad(page);
  await expect(hotelPage(page).locator('h1')).toHaveText(name);
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await expect(page.locator('app-room-show-item_en')).toContainText(name);
  await tap(page, 'Next');
  await expect(page.locator('app-inter-hotel-book_en app-room-show-item_en')).toContainText(name);
});

test('a self-booker without a passport is sent to his documents', async ({ page, server }) => {
  server.api.intercept('TmcApiBookUrl-Home-Credentials', () => ({ Status: true, Data: {} }));
  await openAs(page, server, 'lin');
  await openHotelAbroad(page);
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await answerAlert(page, '请先维护证件信息');
  await expect(page).toHaveURL(/#\/member-credential-list/);
});
