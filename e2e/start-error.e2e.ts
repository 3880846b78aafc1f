import { errorLog } from '../server/methods/identity';
import { expectShown, serveAt, tap } from './support/app';
import { expect, test } from './support/test';

test('the start-up error page sends a report, and offers a retry after each failure', async ({ page, server }) => {
  await page.goto('/start-error.html');
  const failures = [
    ['rubbish', '<h1>Please log in to this network</h1>'],
    ['hang-up', '网络错误'],
    [{ Status: false, Message: '日志服务维护中' }, '日志服务维护中'],
  ] as const;
  for (const [outcome, message] of failures) {
    const undo = server.api.fail('ApiLogUrl-Error-Add', outcome);
    await tap(page, /发送反馈|发送失败，点击重试/);
    await expectShown(page, message);
    undo();
  }

  await tap(page, '发送失败，点击重试');
  await expectShown(page, '发送成功');
  expect(errorLog(server.world).splice(0)).toMatchObject([{ Message: '应用启动失败' }]);
});

test('returning to the start-up error page later opens the app', async ({ page, server }) => {
  await serveAt('https://app.example', page, server);
  await page.route('https://app.example/', (route) => route.fulfill({ body: 'the app' }));
  await page.goto('https://app.example/start-error.html');
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expectShown(page, 'the app');
});
