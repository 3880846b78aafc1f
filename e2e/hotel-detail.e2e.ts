import { answerAlert, goTo, openAs, tap } from './support/app';
import {
  NO_VERDICTS,
  bookPlan,
  expectNoVerdicts,
  hotelPage,
  openHotel,
  planRows,
  policyRetry,
  roomRows,
  showHotelHeader,
  tapRoom,
} from './support/hotel-detail';
import { addColleagues, passengerSelection } from './support/passengers';
import { expect, test } from './support/test';

const POLICY = 'TmcApiHotelUrl-Home-Policy';
const INITIALIZE = 'TmcApiBookUrl-Hotel-Initialize';

for (const [answer, outcome] of NO_VERDICTS)
  test(`after a policy request with ${answer}, no plan has a colour until a retry`, async ({ page, server }) => {
    const recover = server.api.fail(POLICY, outcome);
    await openAs(page, server, 'lin');
    await openHotel(page);
    await expectNoVerdicts(page);

    recover();
    await policyRetry(page).click();
    await tapRoom(page, '高级双床房');
    await expect(planRows(page).locator('.ion-color-warning').first()).toBeVisible();
    await bookPlan(page, '限时特惠');
    await answerAlert(page, '已满房，不可预订');
  });

test('a room without details lists its plans, and a plan without a policy result says so', async ({ page, server }) => {
  server.api.intercept('TmcApiHotelUrl-Home-Detail', async (proceed) => {
    const answer = await proceed();
    const { Rooms } = (answer.Data as { Hotel: { Rooms: { RoomDetails?: unknown }[] } }).Hotel;
    Rooms.forEach((room) => delete room.RoomDetails);
    return answer;
  });
  server.api.intercept(POLICY, async (proceed) => {
    const answer = await proceed();
    (answer.Data as { HotelPolicies: unknown[] }[])[0].HotelPolicies.shift();
    return answer;
  });
  await openAs(page, server, 'lin');
  await openHotel(page);
  await tapRoom(page);
  const [unjudged, judged] = [planRows(page).nth(0), planRows(page).nth(1)];
  await expect(unjudged).toContainText(/标准价.*未获取到差标/s);
  await expect(unjudged.locator('app-policy-button')).toHaveCount(0);
  await expect(judged).toContainText(/早.*预订/s);
});

test('opening a room retries to load the staff record of a self-booker', async ({ page, server }) => {
  const recover = server.api.fail('HrApiUrl-Staff-Get');
  await openAs(page, server, 'lin');
  await openHotel(page);
  recover();
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await expect(page).toHaveURL(/#\/hotel-book_df/);
});

test('a room that is opened at the edge of the screen shows its first plan', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openHotel(page);
  await roomRows(page)
    .nth(2)
    .evaluate((row) => row.scrollIntoView({ block: 'end' }));
  await roomRows(page).nth(2).locator('.name').click();
  await expect(planRows(page).first()).toBeInViewport({ ratio: 0.9 });
});

test('a plan that is scrolled into view is not covered by the header that then appears', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openHotel(page);
  await tapRoom(page);
  const plan = planRows(page).last();
  await plan.evaluate((row) => row.scrollIntoView());
  const header = hotelPage(page).locator('ion-header');
  await expect(header).toHaveCSS('opacity', '1');
  const [planTop, headerHeight] = [(await plan.boundingBox())?.y, (await header.boundingBox())?.height];
  expect(planTop).toBeGreaterThanOrEqual(headerHeight ?? Infinity);
});

test('a plan without an id that is picked before a guest is added is the one that is booked', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'zhou');
  await openHotel(page);
  await tapRoom(page, '高级双床房');
  await answerAlert(page, '请先添加旅客');
  await passengerSelection(page).locator('app-back-button').click();
  await expect(passengerSelection(page)).toHaveCount(0);
  await showHotelHeader(page);
  await tap(page, '过滤差标');
  await page.getByRole('radio', { name: '不过滤差标' }).click();
  await tap(page.locator('ion-popover'), '确定');

  await bookPlan(page, '商旅优选');
  await answerAlert(page, '请先添加房客');
  await addColleagues(page, ['林知远']);
  await expect(page).toHaveURL(/#\/hotel-book_df/);
  await expect
    .poll(() => server.api.sent(INITIALIZE))
    .toMatchObject([{ Passengers: [{ RoomPlan: { Id: '0', Number: '110100102-2' } }] }]);
});

test('a link to a hotel that does not exist clears the previous hotel from the page', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openHotel(page);
  await goTo(page, 'hotel-detail?hotelId=0');
  await answerAlert(page, '酒店不存在');
  await expect(hotelPage(page).locator('app-load-failure')).toBeVisible();
  await expect(hotelPage(page).locator('h1')).toHaveCount(0);
});
