import { Page } from '@playwright/test';
import { press } from '../support/account';
import { expectShown, goTo, openAs, tap } from '../support/app';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

const visit = (route: string, text: string | RegExp) => async (page: Page) => {
  await goTo(page, route);
  await expectShown(page, text);
};

test(
  'the account pages are accessible',
  checkScreens({
    security: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'account-security' });
      await expectShown(page, '13800001001');
    },
    email: visit('account-email', '更换邮箱'),
    devices: visit('account-device', '办公室的平板'),
    profile: visit('member-detail', '员工工号'),
    invitation: visit('hr-invitation?hrid=11', '立即申请'),
  }),
);

test(
  'the document pages are accessible',
  checkScreens({
    list: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'member-credential-list' });
      await expectShown(page, '护照');
    },
    document: async (page) => {
      await tap(page, '护照');
      await expectShown(page, '删除证件');
    },
    form: async (page) => {
      await press(page, '修改信息');
      await expectShown(page, '证件姓');
    },
  }),
);
