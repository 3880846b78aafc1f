import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { HOME_TAB, answerAlert, dayFromNow, expectShown, goTo, openAs, tap } from './support/app';
import {
  bookCabin,
  chosenFlights,
  flightsWithAllCabins,
  openCabinsOf,
  returnFlightsFor,
} from './support/flight-choice';
import { expectFlightList } from './support/flight-list';
import { cityButtons, searchFlights } from './support/flight-search';
import { openHotel, roomRows } from './support/hotel-detail';
import { openHotelAbroad } from './support/international-hotel-detail';
import { logIn } from './support/login';
import { orderCards } from './support/orders';
import { addColleagues, passengerSelection } from './support/passengers';
import { expect, test } from './support/test';
import { pickStation, stationPicker } from './support/train-search';
import { applicationCards, fillApplication, formRow, pickIn } from './support/travel';

const UNSAVED = '修改尚未保存，是否确定离开？';

const openApplication = (status: string) => async (page: Page, server: StandInServer) => {
  await openAs(page, server, 'lin', { path: 'business-list' });
  await applicationCards(page).filter({ hasText: status }).first().click();
};

const pages = [
  {
    name: 'an application',
    open: openApplication('待审核'),
    expectContent: (page: Page) => expectShown(page, '成都项目验收'),
  },
  {
    name: 'a changed draft',
    open: async (page: Page, server: StandInServer) => {
      await openApplication('待提交')(page, server);
      await pickIn(page, '出发城市', '广州');
      await pickIn(page, '审批人', '周明漪');
    },
    question: UNSAVED,
    expectContent: async (page: Page) => {
      await expect(page.getByRole('textbox', { name: '出差事由' })).toHaveValue('供应商年度审核');
      await expect(formRow(page, '出发城市')).toContainText('广州');
      await expect(formRow(page, '审批人')).toContainText('周明漪');
    },
  },
  {
    name: 'a new application',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin', { path: 'business-list' });
      await fillApplication(page, '广州仓库验收');
    },
    question: UNSAVED,
    expectContent: async (page: Page) => {
      await expect(page.getByRole('textbox', { name: '出差事由' })).toHaveValue('广州仓库验收');
      await expect(formRow(page, '到达城市')).toContainText('广州');
      await expect(formRow(page, '审批人')).toContainText('陈望舒');
    },
  },
  {
    name: 'a request for a car',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin', { path: 'demand-list' });
      await page.locator('ion-segment-button', { hasText: '用车' }).click();
      await tap(page, '送机');
      await expect(page.getByRole('button', { name: '送机' })).toHaveAttribute('aria-pressed', 'true');
      await page.getByRole('textbox', { name: '联系人' }).fill('林知远');
      await pickIn(page, '城市', '上海');
    },
    expectContent: async (page: Page) => {
      await expect(page.getByRole('textbox', { name: '联系人' })).toHaveValue('林知远');
      await expect(formRow(page, '城市')).toContainText('上海');
    },
  },
  {
    name: 'a hotel abroad',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin');
      await openHotelAbroad(page);
    },
    expectContent: (page: Page) => expect(roomRows(page).first()).toBeVisible(),
  },
  {
    name: 'a notice',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin', { path: 'bulletin-list' });
      await page.locator('app-bulletin-list').getByText('关于调整差旅住宿标准').click();
    },
    expectContent: (page: Page) =>
      expect(page.locator('app-view-detail article')).toContainText('关于调整差旅住宿标准'),
  },
  {
    name: 'a message',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin', { path: 'message-list' });
      await tap(page.locator('app-message-list'), '航班时刻调整');
    },
    expectContent: (page: Page) => expect(page.locator('article')).toContainText('起飞时间推迟'),
  },
  {
    name: 'an embedded page',
    open: async (page: Page, server: StandInServer) => {
      await openAs(page, server, 'lin');
      await goTo(page, `open-url?title=Page&url=${encodeURIComponent(`${server.url}/framed.html?a=1&b=2`)}`);
    },
    expectContent: (page: Page) => expect(page.locator('iframe')).toHaveAttribute('src', /framed\.html\?a=1&b=2/),
  },
];

for (const { name, open, expectContent, question } of pages) {
  test(`${name} is still open after a reload, and going back leads to the home tab`, async ({ page, server }) => {
    await open(page, server);
    await expectContent(page);
    await page.reload();
    await expectContent(page);
    await page
      .getByRole('button', { name: /^(返回|关闭)$/ })
      .last()
      .click();
    if (question) await answerAlert(page, question);
    await expect(page).toHaveURL(HOME_TAB);
  });
}

test('a reload closes a picker, and its form accepts the next choice', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-train' });
  await cityButtons(page).last().click();
  await expect(stationPicker(page)).toBeVisible();
  for (let reloads = 0; reloads < 2; reloads++) {
    await page.reload();
    await expect(cityButtons(page).last()).toBeVisible();
  }
  await cityButtons(page).last().click();
  await pickStation(page, '杭州东');
  await expect(cityButtons(page).last()).toHaveText('杭州东');
});

test('after a reload of the chosen flights, the flight list opens', async ({ page, server }) => {
  const [date, backDate] = [dayFromNow(7), dayFromNow(9)];
  const [flight] = flightsWithAllCabins(date);
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page, { date, backDate });
  await openCabinsOf(page, flight);
  await bookCabin(page);
  await tap(chosenFlights(page), '选择回程');
  await openCabinsOf(page, returnFlightsFor(flight, backDate)[0]);
  await bookCabin(page);
  await expect(chosenFlights(page).locator('app-fly-list-item')).toHaveCount(2);
  await page.reload();
  await expectFlightList(page);
  await openCabinsOf(page, flight);
  await page.reload();
  await expectFlightList(page);
  await page.goBack();
  await expect(page).toHaveURL(HOME_TAB);
});

test('a reload of the room pictures opens the hotel', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openHotel(page);
  const address = page.url();
  await roomRows(page).first().locator('img').click();
  await expect(page).toHaveURL(/#\/hotel-show-images/);
  await page.reload();
  await expect(page).toHaveURL(address);
  await expect(roomRows(page).first()).toBeVisible();
});

test('a reload during the choice of a guest returns to the hotel search, where a guest can be added', async ({
  page,
  server,
}) => {
  const addGuest = page.getByRole('button', { name: '添加旅客' }).first();
  await openAs(page, server, 'zhou', { path: 'search-hotel' });
  await addGuest.click();
  await expect(passengerSelection(page)).toBeVisible();
  await page.reload();
  await addGuest.click();
  await addColleagues(page, ['苏念安']);
  await expect(page.locator('app-search-hotel-df ion-header ion-badge')).toHaveText('1');
});

test('a link opens an application, and the logout removes its id from the app', async ({ page, server }) => {
  await openApplication('待审核')(page, server);
  await expectShown(page, '成都项目验收');
  const id = new URLSearchParams(page.url().split('?').at(-1)).get('id') ?? '';
  await openAs(page, server, 'lin', { path: 'travel-apply-detail', id, travelFormId: 'former', unroutehome: 'true' });
  await expectShown(page, '成都项目验收');

  await goTo(page, 'account-setting');
  await tap(page, '退出登录');
  await expect(page).toHaveURL(/#\/login/);
  await page.reload();
  const sentBefore = server.api.requests.length;
  await logIn(page, 'zhou');
  await expect(page).toHaveURL(HOME_TAB);
  await goTo(page, 'business-list');
  await expect(applicationCards(page).first()).toBeVisible();
  const fields = server.api.requests.slice(sentBefore).map((request) => JSON.stringify(request.fields));
  expect(fields.filter((text) => text.includes(id) || text.includes('former'))).toEqual([]);
});

async function logInAnewInOtherTab(page: Page, login: string) {
  const other = await page.context().newPage();
  await other.goto('/#/account-setting');
  await tap(other, '退出登录');
  await expect(other).toHaveURL(/#\/login/);
  await logIn(other, login);
  await expect(other).toHaveURL(HOME_TAB);
  return other;
}

test('after another user logs in in a second tab, a reload shows and sends nothing of the previous user', async ({
  page,
  server,
}) => {
  await openApplication('待审核')(page, server);
  await expectShown(page, '成都项目验收');
  const id = new URLSearchParams(page.url().split('?').at(-1)).get('id') ?? '';
  await logInAnewInOtherTab(page, 'zhou');
  const sentBefore = server.api.requests.length;
  for (let reloads = 0; reloads < 2; reloads++) {
    await page.reload();
    await expectShown(page, /周明漪/);
  }
  await goTo(page, 'business-list');
  await expect(applicationCards(page).first()).toBeVisible();
  const fields = server.api.requests.slice(sentBefore).map((request) => JSON.stringify(request.fields));
  expect(fields.filter((text) => text.includes(id))).toEqual([]);
});

test('a tab whose login has ended does not end the newer login of another tab', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await expect(page).toHaveURL(HOME_TAB);
  const other = await logInAnewInOtherTab(page, 'lin');
  await goTo(page, 'message-list');
  await expect(page).toHaveURL(/#\/login/);
  await other.reload();
  await expectShown(other, /林知远/);
  await page.reload();
  await expectShown(page, /林知远/);
});

test('if another user logs in in a second tab, the first tab switches to that user', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'order-list' });
  await expect(orderCards(page).first()).toBeVisible();
  await logInAnewInOtherTab(page, 'zhou');
  await answerAlert(page, '公司已更换', '重新开始');
  await expect(page).toHaveURL(HOME_TAB);
  await expectShown(page, /周明漪/);
});

test('a reload repeats the search of the flight list, and the next user finds the form filled in', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page, { to: '广州', date: dayFromNow(3) });
  await expectFlightList(page);
  await page.reload();
  await expectFlightList(page);
  expect(server.api.sent('TmcApiFlightUrl-Home-Index')).toMatchObject([{ ToCode: 'CAN' }, { ToCode: 'CAN' }]);

  await goTo(page, 'account-setting');
  await tap(page, '退出登录');
  await logIn(page, 'zhou');
  await goTo(page, 'search-flight');
  await expect(cityButtons(page)).toHaveText(['北京', '', '广州']);
});

test('after several reloads, the history holds the page and the home tab only once', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'order-list' });
  for (let reloads = 0; reloads < 2; reloads++) {
    await expect(orderCards(page).first()).toBeVisible();
    await page.reload();
  }
  await expect(orderCards(page).first()).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(HOME_TAB);
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});
