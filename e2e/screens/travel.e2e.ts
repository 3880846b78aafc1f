import { expectShown, goTo, openAs, tap } from '../support/app';
import { pressBack } from '../support/gestures';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';
import { applicationCards, formRow, modalEntry, taskCards } from '../support/travel';

test(
  'the travel application pages are accessible',
  checkScreens({
    list: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'business-list' });
      await expectShown(page, '撤销');
    },
    details: async (page) => {
      await applicationCards(page).filter({ hasText: '多程' }).click();
      await expectShown(page, '预订火车票');
    },
    form: async (page) => {
      await goTo(page, 'add-apply');
      await expect(formRow(page, '审批人')).toContainText('陈望舒');
    },
    cities: async (page) => {
      await formRow(page, '到达城市').click();
      await modalEntry(page, '上海').click();
    },
  }),
);

test(
  'task and demand pages are accessible',
  checkScreens({
    tasks: async (page, server) => {
      await openAs(page, server, 'chen', { path: 'approval-task' });
      await expect(taskCards(page).first()).toBeVisible();
    },
    workflow: async (page) => {
      await goTo(page, 'workflow-list');
      await expectShown(page, 'WF5100');
    },
    team: async (page) => {
      await pressBack(page);
      await expect(taskCards(page).first()).toBeVisible();
      await goTo(page, 'demand-list');
      await expectShown(page, '基本信息');
    },
    car: async (page) => {
      await page.locator('ion-segment-button', { hasText: '用车' }).click();
      await tap(page, '送火车');
    },
  }),
);
