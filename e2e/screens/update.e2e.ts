import { answerAlert, expectShown } from '../support/app';
import { checkScreens } from '../support/screens';
import { installPhone } from '../support/shell';
import { test } from '../support/test';
import { holdAt, offerVersion } from '../support/update';

test(
  'the update dialogs are accessible',
  checkScreens({
    question: async (page, server) => {
      holdAt(await installPhone(page, server), 'saveHcpPath');
      offerVersion(server, '1.2.5');
      await page.goto('/');
      await expectShown(page, '忽略');
    },
    progress: async (page) => {
      await answerAlert(page, '航班列表打开更快', '更新');
      await expectShown(page, '100.00%');
    },
  }),
);
