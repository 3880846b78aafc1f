import { Page } from '@playwright/test';
import { answerAlert, dayFromNow, expectShown, expectToast, goTo, openAs, shown, tap } from './support/app';
import {
  bookCabin,
  expectChosen,
  flightsWithAllCabins,
  openCabinsOf,
  startFlightSearch,
} from './support/flight-choice';
import { expectFlightList, flightList } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { pressBack, pullToRefresh } from './support/gestures';
import { logIn } from './support/login';
import {
  OUTSIDER,
  addColleagues,
  addOutsider,
  closeSelectedPassengers,
  confirmPassenger,
  endAdding,
  findColleague,
  passengerSelection,
  pickDocument,
  removePassenger,
  selectedPassengers,
  showSelectedPassengers,
} from './support/passengers';
import { expect, test } from './support/test';

const STAFF_LIST = 'TmcApiHomeUrl-Staff-List';
const stay = { stay: true };

const chosenNames = (page: Page) => selectedPassengers(page).getByRole('heading', { level: 2 });

for (const { language, start, route, label } of [
  { language: 'Chinese', start: undefined, route: 'select-passenger-df', label: '确 定' },
  { language: 'English', start: { style: 'en' }, route: 'select-passenger_en', label: 'Confirm' },
]) {
  test(`a booker picks two colleagues, removes one, adds an outsider and changes a document, in ${language}`, async ({
    page,
    server,
  }) => {
    await openAs(page, server, 'chen', start);
    await goTo(page, `${route}?forType=1`);
    await expectShown(page, label);

    await addColleagues(page, ['林知远', '苏念安'], stay);
    await removePassenger(page, '苏念安');
    await addOutsider(page, OUTSIDER, stay);
    await removePassenger(page, '林知远');
    await addColleagues(page, ['林知远'], { document: '护照', ...stay });

    await showSelectedPassengers(page);
    await expect(chosenNames(page)).toHaveText(['顾南星', 'LIN/ZHIYUAN']);
    await expectShown(selectedPassengers(page), '1101**********002X');
    await expectShown(selectedPassengers(page), '1949-12-31');

    await closeSelectedPassengers(page);
    await addColleagues(page, ['苏念安']);
  });
}

test('a passport is typed in with its dates and its country', async ({ page, server }) => {
  await openAs(page, server, 'chen');
  await goTo(page, 'select-passenger-df?forType=3');
  await findColleague(page, '方予白');
  const form = page.locator('app-credentials-comp');
  const year = new Date().getFullYear();

  await tap(form, '设置为长期有效');
  await tap(form, '证件类型');
  await expectShown(page.locator('ion-popover'), '护照');
  await expect(shown(page, '港澳通行证')).toHaveCount(0);
  await tap(page.locator('ion-popover'), '护照');
  await tap(page.locator('ion-popover'), '确定');
  await form.locator('input[name=Surname]').fill('fang');
  await form.locator('input[name=Givenname]').fill('yubai');
  await form.locator('input[name=Number]').fill('e12345678');
  for (const [row, turnTo] of [
    ['出生日期', year - 1],
    ['证件到期日期', year + 1],
  ] as const) {
    await tap(form, row);
    const wheels = page.locator('app-date-wheels');
    await tap(wheels, String(turnTo));
    await tap(wheels, '确定');
    await expect(form.getByRole('button', { name: row })).toContainText(`${turnTo}-`);
  }
  await tap(form, '国籍');
  await page.locator('app-select-country').getByRole('searchbox').fill('sg');
  await tap(page, '新加坡--SG');
  await expectShown(form, '新加坡(SG)');
  await confirmPassenger(page);
  await answerAlert(page, 'FANG/YUBAI,证件号码：E12345678');
  await endAdding(page, true);

  await showSelectedPassengers(page);
  await expect(chosenNames(page)).toHaveText(['FANG YUBAI']);
  await expectShown(selectedPassengers(page), 'SG');
});

const UNSAVED = '修改尚未保存，是否确定离开？';

test('a typed document is discarded only after a confirmation', async ({ page, server }) => {
  await openAs(page, server, 'chen');
  await goTo(page, 'select-passenger-df?forType=1');
  const selection = passengerSelection(page);
  const search = selection.getByRole('searchbox');
  const number = selection.locator('input[name=Number]');
  await tap(selection, '非白名单');
  await number.fill('110105194912310021');
  await number.blur();
  await expectShown(selection, '请填写正确的18位身份证号码');

  const arrow = () => selection.locator('app-back-button').click();
  for (const wish of [arrow, () => pressBack(page), () => search.fill('王'), () => pullToRefresh(page)]) {
    await wish();
    await answerAlert(page, UNSAVED, '取消');
    await number.click();
    await expect(number).toHaveValue('110105194912310021');
  }
  await expect(search).toHaveValue('');
  await arrow();
  await answerAlert(page, UNSAVED);
  await expect(selection).toHaveCount(0);
});

test('a document typed above the flight list is discarded only after a confirmation, too', async ({ page, server }) => {
  await openAs(page, server, 'chen');
  await startFlightSearch(page);
  await searchFlights(page, { date: dayFromNow(7) });
  await flightList(page).locator('ion-header ion-button:has(ion-badge)').click();
  const selection = passengerSelection(page);
  await tap(selection, '非白名单');
  await selection.locator('input[name=Number]').fill('E1');
  await pressBack(page);
  await answerAlert(page, UNSAVED, '取消');
  await expect(selection.locator('input[name=Number]')).toHaveValue('E1');
  await selection.locator('app-back-button').click();
  await answerAlert(page, UNSAVED);
  await expectFlightList(page);
});

test('a secretary cannot add a passenger twice, and can leave an unconfirmed choice', async ({ page, server }) => {
  await openAs(page, server, 'zhou');
  await goTo(page, 'select-passenger-df?forType=1');
  await findColleague(page, '林知远');
  await pickDocument(page, '身份证');
  await passengerSelection(page).locator('app-back-button').click();
  await expect(passengerSelection(page)).toHaveCount(0);

  await goTo(page, 'select-passenger-df?forType=1');
  await findColleague(page, '林知远');
  await pickDocument(page, '身份证');
  await confirmPassenger(page);
  await endAdding(page, true);

  await findColleague(page, '林知远');
  await pickDocument(page, '身份证');
  await confirmPassenger(page);
  await expectToast(page, '已添加该旅客');
  await expect(passengerSelection(page).locator('ion-badge')).toHaveText('1');
});

test('passengers can be added on the cabin page and changed on the flight list', async ({ page, server }) => {
  const date = dayFromNow(7);
  const [flight] = flightsWithAllCabins(date);
  const searches = () => server.api.sent('TmcApiFlightUrl-Home-Index').length;
  const passengersButton = flightList(page).locator('ion-header ion-button:has(ion-badge)');
  await openAs(page, server, 'zhou');
  await startFlightSearch(page);
  await searchFlights(page, { date });
  await openCabinsOf(page, flight);
  await bookCabin(page);
  await answerAlert(page, '请您先添加旅客');
  await addColleagues(page, ['苏念安']);
  await expectFlightList(page);
  await expect(flightList(page).getByRole('button', { name: '添加旅客 1' })).toBeVisible();

  const searchesBefore = searches();
  await passengersButton.click();
  await removePassenger(page, '苏念安');
  await addColleagues(page, ['林知远']);
  await expect.poll(searches).toBeGreaterThan(searchesBefore);

  await openCabinsOf(page, flight);
  await bookCabin(page, 'success');
  await expectChosen(page, flight);
  await expectShown(page, /林知远/);
  await expect(shown(page, /苏念安/)).toHaveCount(0);
});

test('when the session expires, the chosen passengers and the open dialog are cleared', async ({ page, server }) => {
  await openAs(page, server, 'chen');
  await goTo(page, 'select-passenger-df?forType=1');
  await addColleagues(page, ['苏念安'], stay);
  await expectShown(page, '叶听澜');
  let refuse: (() => void) | undefined;
  server.api.intercept(STAFF_LIST, (proceed) => new Promise<void>((resolve) => (refuse = resolve)).then(proceed));
  await passengerSelection(page).getByRole('searchbox').press('Enter');
  await expect.poll(() => refuse).toBeDefined();
  await showSelectedPassengers(page);
  await selectedPassengers(page).getByRole('button', { name: '苏念安' }).click();
  await expectShown(page, '确定删除');

  server.voidTickets();
  refuse?.();
  server.api.intercept(STAFF_LIST, (proceed) => proceed());
  await expect(page.getByText('确定删除')).toHaveCount(0);
  await logIn(page, 'lin');

  await goTo(page, 'select-passenger-df?forType=1');
  await expectShown(passengerSelection(page), '林知远');
  await expect(page.getByText(/苏念安|叶听澜|非白名单/)).toHaveCount(0);
  await expect(passengerSelection(page).getByRole('searchbox')).toHaveValue('');
  await expect(passengerSelection(page).locator('ion-badge')).toHaveCount(0);
});

test('a search among all employees loads its results page by page', async ({ page, server }) => {
  const names = passengerSelection(page).locator('.name');
  const searches = () => server.api.sent(STAFF_LIST).filter(({ Name }) => Name);
  await openAs(page, server, 'zhou');
  await goTo(page, 'select-passenger-df?forType=1');
  await expectShown(page, '林知远');

  await passengerSelection(page).getByRole('searchbox').fill(' 王 ');
  await expect(names.first()).toContainText('王');
  await names.nth(19).scrollIntoViewIfNeeded();
  await expect(names.nth(20)).toContainText('王');

  await expect(names.filter({ hasNotText: '王' })).toHaveCount(0);
  expect(searches().slice(0, 2)).toEqual([0, 1].map((PageIndex) => ({ Name: '王', PageSize: 20, PageIndex })));
});
