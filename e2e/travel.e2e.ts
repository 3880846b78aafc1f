import { answerAlert, dayFromNow, expectShown, goTo, openAs, shown, tap } from './support/app';
import { agreeToNotices, bookingPage, expectCheckout, submitButton } from './support/flight-booking';
import { bookCabin, flightsWithAllCabins, goOnToBooking, openCabinsOf } from './support/flight-choice';
import { cityButtons, searchFlights } from './support/flight-search';
import { goBack, pressBack, pullToRefresh, shownFrame } from './support/gestures';
import { destination } from './support/hotel-search';
import { expect, test } from './support/test';
import {
  applicationCards,
  chooseIn,
  fillApplication,
  formRow,
  modalEntry,
  pickIn,
  taskCards,
  topModal,
} from './support/travel';

const SAVE = 'TmcApiTravelUrl-Home-Save';
const SUBMIT = 'TmcApiTravelUrl-Home-Submit';
const CANCEL = 'TmcApiTravelUrl-Home-Cancel';
const DEMAND = 'TmcApiHomeUrl-Home-SaveDemand';
const LIST = { path: 'business-list' };

const tapTwice = (button: HTMLElement) => [button.click(), button.click()];

test('double taps save, submit and revoke an application only once', async ({ page, server }) => {
  await openAs(page, server, 'lin', LIST);
  await fillApplication(page, '广州仓库验收');
  await pickIn(page, '所属部门', '下级', '销售中心');
  await pickIn(page, '成本中心', '市场中心');
  await pickIn(page, '结束时间', '确定');

  const recover = server.api.fail(SAVE, { Status: false, Message: '系统维护中' });
  await tap(page, '保存');
  await answerAlert(page, '系统维护中');
  await expect(page.getByRole('textbox', { name: '出差事由' })).toHaveValue('广州仓库验收');
  recover();
  await page.locator('ion-button', { hasText: '保存' }).evaluate(tapTwice);
  const card = applicationCards(page).first();
  await expect(card).toContainText(/广州.*待提交/);
  expect(server.api.sent(SAVE)).toHaveLength(2);
  expect(server.api.sent(SAVE)[1]).toMatchObject({
    CustomerName: '星河物流',
    CostCenterName: '市场中心',
    Organization: { Name: '销售中心' },
    Trips: [{ TravelTool: 'Flight,Hotel', FromCityName: '北京(中国)', CheckInCityName: '广州', ToCities: [] }],
  });

  await card.getByText('待提交').click();
  await expect(formRow(page, '到达城市')).toContainText('广州');
  await formRow(page, '到达城市').click();
  // The city's row in the list appears later than its chip in the footer. A tap on the chip would remove the city.
  await topModal(page).getByRole('button', { name: /^广州/ }).click();
  await modalEntry(page, '确定').click();
  await pickIn(page, '审批人', '周明漪');
  await page.locator('ion-button', { hasText: '提交' }).evaluate(tapTwice);
  await expect(card).toContainText(/周明漪.*待审核/);
  expect(server.api.sent(SUBMIT)).toMatchObject([{ TravelForm: { Trips: [{ ToCityName: '广州' }] } }]);

  await card.locator('ion-button').evaluate(tapTwice);
  await answerAlert(page, '撤销成功');
  await expect(card).toContainText('已关闭');
  expect(server.api.sent(CANCEL)).toHaveLength(1);
});

test('leaving a changed application asks first, and after a save without a response the list is reloaded', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', LIST);
  await tap(page, '添加');
  await expect(formRow(page, '出行人')).toContainText('林知远');
  await goBack(page);
  await tap(page, '添加');
  await page.getByRole('textbox', { name: '出差事由' }).fill('验收');
  for (const leave of [goBack, pressBack]) {
    await leave(page);
    await answerAlert(page, '修改尚未保存', '取消');
    await expect(page).toHaveURL(/#\/add-apply/);
  }
  server.api.fail(SAVE, 'hang-up');
  await tap(page, '保存');
  await answerAlert(page, '申请可能已经送达');
  const lists = server.api.sent('TmcApiTravelUrl-Home-List').length;
  await pressBack(page);
  await answerAlert(page, '如未送达');
  await expect(applicationCards(page).first()).toBeVisible();
  await expect.poll(() => server.api.sent('TmcApiTravelUrl-Home-List')).toHaveLength(lists + 1);
});

test('the form marks a missing subject, and pull-to-refresh reloads the cost centres', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'add-apply' });
  const subject = page.getByRole('textbox', { name: '出差事由' });
  await subject.focus();
  await subject.blur();
  await expectShown(page, '请输入出差事由');
  await subject.fill('验收');
  await subject.blur();
  await expect(shown(page, '请输入出差事由')).toHaveCount(0);

  await formRow(page, '成本中心').click();
  await topModal(page).getByRole('searchbox').fill('市场');
  await expect(topModal(page).locator('.ui-rows > *')).toHaveCount(1);
  await pullToRefresh(page);
  await expect.poll(() => server.api.sent('TmcApiTravelUrl-Home-GetCostCenters')).toHaveLength(2);
  await expect(topModal(page).locator('.ui-rows > *')).not.toHaveCount(1);
});

test('the buttons of a sheet do not move after it has opened above the home bar of a phone', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'add-apply' });
  await page.addStyleTag({ content: ':root { --safe-area-inset-bottom: 34px }' });
  const movement = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const top = () => document.querySelector('ion-modal ion-button')?.getBoundingClientRect().top ?? NaN;
        const measure = () => {
          const topAtFirst = top();
          setTimeout(() => resolve(top() - topAtFirst), 200);
        };
        document.addEventListener('didPresent', measure, true);
      }),
  );
  await page.locator('app-date-row').first().getByRole('button').click();
  expect(await movement).toBe(0);
});

test('a new application shows that its defaults failed to load, and a retry loads them', async ({ page, server }) => {
  const recover = server.api.fail('TmcApiTravelUrl-Home-GetInitInfo', { Status: false, Message: '系统维护中' });
  await openAs(page, server, 'lin', { path: 'add-apply' });
  await page.getByRole('textbox', { name: '出差事由' }).fill('验收');
  await expectShown(page, '系统维护中');
  recover();
  await tap(page, '点击重试');
  await expect(formRow(page, '出行人')).toContainText('林知远');
  await expect(page.getByRole('textbox', { name: '出差事由' })).toHaveValue('验收');
  await expect(page.getByRole('alert')).toHaveCount(0);
});

test('an approver approves an application, and the task list is reloaded', async ({ page, server }) => {
  await openAs(page, server, 'chen', { path: 'approval-task' });
  const task = taskCards(page).filter({ hasText: '事前审批' }).filter({ hasText: '林知远' });
  await task.click();
  await (await shownFrame(page)).getByRole('button', { name: '同意' }).click();
  await expect.poll(() => server.api.sent('TmcApiOrderUrl-Task-List').length).toBe(2);
  await expect(taskCards(page).first()).toBeVisible();
  await expect(task).toHaveCount(0);
  await topModal(page).getByRole('button', { name: '关闭' }).click();
  await page.locator('ion-segment-button', { hasText: '已审任务' }).click();
  await expect(task.filter({ hasText: '成都' }).first()).toContainText('已通过');
});

test('a trip of an approved application is booked with the application number', async ({ page, server }) => {
  await openAs(page, server, 'lin', LIST);
  await applicationCards(page).filter({ hasText: '多程' }).click();
  const number = await page.locator('dt:text-is("单号：") + dd').innerText();
  const date = dayFromNow(11);

  await tap(page, '预订国内酒店');
  await expect(destination(page)).toContainText('上海');
  await pressBack(page);
  await tap(page, '预订火车票');
  await expect(cityButtons(page)).toContainText([/深圳/, /上海/]);
  await pressBack(page);
  await tap(page, '预订国内机票');
  await expect(cityButtons(page)).toContainText([/深圳/, /上海/]);
  await expectShown(page, new RegExp(date));

  await page.reload();
  await searchFlights(page);
  await openCabinsOf(page, flightsWithAllCabins(date, 'SZX')[0]);
  await bookCabin(page, 'success');
  await goOnToBooking(page);
  await expect(bookingPage(page)).toBeVisible();
  await agreeToNotices(page);
  await submitButton(page).click();
  await answerAlert(page, '您的订单正在预订');
  await expectCheckout(page);
  expect(server.api.sent('TmcApiBookUrl-Flight-Book')).toMatchObject([
    { Passengers: [{ OutNumbers: { TravelNumber: number } }] },
  ]);

  // The hotel of the same trip is next, and would go out without the application.
  await tap(page, '跳转订单列表');
  await goBack(page);
  await tap(page, '首页');
  await expectShown(page, /接下来的预订将不再关联出差申请/);
});

test('an application that fails to load shows an error, and a retry loads it', async ({ page, server }) => {
  await openAs(page, server, 'lin', LIST);
  const recover = server.api.fail('TmcApiTravelUrl-Home-Detail');
  await applicationCards(page).filter({ hasText: '多程' }).click();
  await expectShown(page, '网络错误');
  recover();
  await tap(page, '点击重试');
  await expectShown(page, '预订火车票');
});

test('the form of an approved application links directly to the offers for its trip', async ({ page, server }) => {
  await openAs(page, server, 'lin', LIST);
  await applicationCards(page).first().click();
  await expect(page).toHaveURL(/id=\d+/);
  await goTo(page, `add-apply?${page.url().split('?').at(-1)}`);
  await expectShown(page, '审批记录');
  for (const [button, list] of [
    ['预订机票', /#\/flight-list[^?]*$/],
    ['预订酒店', /#\/hotel-list/],
    ['预订火车票', /#\/train-list[^?]*$/],
  ] as const) {
    await tap(page.locator('app-add-stroke'), button);
    await expect(page).toHaveURL(list);
    await expect(page.locator('ion-header').filter({ visible: true, hasText: '上海' })).toBeVisible();
    await pressBack(page);
    await expect(page).toHaveURL(/#\/add-apply/);
  }
});

test('the list keeps its filter after a visit to an application, and can delete a draft', async ({ page, server }) => {
  await openAs(page, server, 'lin', LIST);
  await page.locator('.filter ion-select').click();
  await page.getByRole('radio', { name: '待提交' }).click();
  await expect(applicationCards(page)).toHaveCount(1);
  await applicationCards(page).getByText('待提交').click();
  await expectShown(page, '出差编辑');
  await pressBack(page);
  await tap(applicationCards(page), '删除');
  await answerAlert(page, '确定删除?');
  await expectShown(page, '暂无申请');
});

test('the form for a car request is cleared only after the server has confirmed it', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'demand-list' });
  await page.locator('ion-segment-button', { hasText: '用车' }).click();
  await tap(page, '提 交');
  await answerAlert(page, '请输入联系人');
  const typed = { 联系人: '林知远', 手机号: '13800001001', 航班号: 'BX1831', 备注: '两件行李' };
  for (const [name, text] of Object.entries(typed)) await page.getByRole('textbox', { name }).fill(text);
  await pickIn(page, '接机地址', '上海');
  await formRow(page, '机场名称').filter({ hasText: '请选择' }).waitFor();
  await chooseIn(page, '机场名称', /虹桥/);

  const recover = server.api.fail(DEMAND, 'hang-up');
  await tap(page, '提 交');
  await answerAlert(page, '可能已经成功');
  server.api.fail(DEMAND, { Status: true, Data: null });
  await tap(page, '提 交');
  await answerAlert(page, '未确认');
  recover();
  await tap(page, '提 交');
  await answerAlert(page, '添加成功');
  expect(server.api.sent(DEMAND).at(-1)).toMatchObject({
    DemandType: 11,
    Tag: 'PickUpFlight',
    Demand: { LiaisonName: '林知远', CityCode: '3101', AirportCode: 'SHA', FilghtDepartureDate: dayFromNow(0) },
  });
  await expect(page.getByRole('textbox', { name: '联系人' })).toHaveValue('');
});

test('the list, the form and the details are in English', async ({ page, server }) => {
  await openAs(page, server, 'lin', { ...LIST, style: 'en' });
  await applicationCards(page).filter({ hasText: 'Multi-city' }).click();
  await expectShown(page, 'Book Domestic Flight');
  await goTo(page, 'add-apply_en');
  await formRow(page, 'Starting city').click();
  await expectShown(topModal(page), '(北京)');
  await modalEntry(page, 'Beijing').click();
  await expect(formRow(page, 'Starting city')).toContainText('北京(中国)');
});
