import { Page } from '@playwright/test';
import { answerAlert, expectShown, expectToast, goTo, openAs, shown, tap } from './support/app';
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

const chosenNames = (page: Page) => selectedPassengers(page).getByRole('heading');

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
    await expectShown(selectedPassengers(page), OUTSIDER.idNumber);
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
  await expect(chosenNames(page)).toHaveText(['FANGYUBAI']);
  await expectShown(selectedPassengers(page), 'SG');
});

test('a secretary cannot add anybody twice, and is asked before she leaves a choice', async ({ page, server }) => {
  await openAs(page, server, 'zhou');
  await goTo(page, 'select-passenger-df?forType=1');
  await findColleague(page, '林知远');
  await pickDocument(page, '身份证');
  await passengerSelection(page).locator('app-back-button').click();
  await answerAlert(page, '修改尚未保存，是否确定离开？', '取消');
  await confirmPassenger(page);
  await endAdding(page, true);

  await findColleague(page, '林知远');
  await pickDocument(page, '身份证');
  await confirmPassenger(page);
  await expectToast(page, '已添加该旅客');
  await expect(passengerSelection(page).locator('ion-badge')).toHaveText('1');
});

test('the rows of a search stand within 300 ms of the answer on a slow phone', async ({ page, server }) => {
  await openAs(page, server, 'zhou');
  await goTo(page, 'select-passenger-df?forType=1');
  await expectShown(page, '林知远');
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: 4 });

  // The best of several: other work on the machine only ever adds time.
  const times = [];
  for (const surname of ['王', '李', '张']) {
    const time = page.evaluate(timeFromAnswerToRows, surname);
    await passengerSelection(page).getByRole('searchbox').fill(surname);
    times.push(await time);
  }
  expect(server.api.sent(STAFF_LIST).length).toBeGreaterThan(3);
  expect(Math.min(...times)).toBeLessThan(300);
});

async function timeFromAnswerToRows(surname: string): Promise<number> {
  performance.clearResourceTimings();
  const nextFrame = () => new Promise(requestAnimationFrame);
  while (!document.querySelector('app-select-passenger-df .name')?.textContent?.startsWith(surname)) await nextFrame();
  await nextFrame();
  const [answer] = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
  return performance.now() - answer.responseEnd;
}
