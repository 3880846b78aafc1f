import { answerAlert, dayFromNow, expectShown, openAs, tap } from '../support/app';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';
import { bindingScreen, chooseTrain, logInToRailway, trainForm, trainTotal } from '../support/train-booking';

test(
  'the train booking is accessible',
  checkScreens({
    form: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-train' });
      await chooseTrain(page, { seat: '一等座', date: dayFromNow(1) });
      await tap(trainForm(page), '旅客信息');
      await tap(trainForm(page), 'F');
    },
    fees: async (page) => {
      await trainTotal(page).click();
      await expectShown(page, '票价');
    },
  }),
);

test(
  'binding a railway account is accessible',
  checkScreens({
    binding: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-train' });
      await chooseTrain(page, { date: dayFromNow(1) });
      await tap(trainForm(page), '切换12306账号');
      await expectShown(page, '已有12306账号');
    },
    sms: async (page) => {
      await logInToRailway(page, 'mobile');
      await answerAlert(page, '999');
    },
    agreement: async (page) => {
      await tap(bindingScreen(page), '《账户授权协议》');
      await expectShown(page, '第一条服务说明');
    },
  }),
);
