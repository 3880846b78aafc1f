import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { AccountBindPage } from './account-bind.page';

const [DEVICE, MOBILE] = ['ApiPasswordUrl-Device-Bind', 'ApiPasswordUrl-Mobile-Bind'];

it.each<[string, string, FakeMethod, unknown, string, boolean?]>([
  ['the device is refused', DEVICE, () => refusal('设备过多'), '设备过多', MOBILE],
  ['the number is refused', MOBILE, () => refusal('该号码已被使用'), '该号码已被使用', DEVICE],
  [
    'the binding of the number gets no response',
    MOBILE,
    networkFailure,
    expect.stringContaining('可能已经成功'),
    DEVICE,
  ],
  ['the phone is offline', MOBILE, networkFailure, expect.stringContaining('网络中断'), DEVICE, false],
])('when %s, shows the error and repeats only that step', async (...row) => {
  const [, failing, answer, told, done, isOnline = true] = row;
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  const dialogs = fakeDialogs();
  const api = fakeApi({ [DEVICE]: () => true, [MOBILE]: () => true, [failing]: answer });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/account-bind?Path=order-list');
  const { component: page } = render(AccountBindPage);
  Object.assign(page['form'], { Mobile: '138', MobileCode: '42' });
  await page['bind']();
  expect([dialogs.alerts, router.url]).toEqual([[told], '/account-bind?Path=order-list']);

  fakeApi({ [failing]: () => true });
  await page['bind']();
  expect([dialogs.alerts.at(-1), router.url]).toEqual(['绑定成功', '/order-list']);
  expect([api.sent(failing).length, api.sent(done).length]).toEqual([2, 1]);
  expect(api.sent(MOBILE)[0]).toEqual({ Mobile: '138', MobileCode: '42' });
});

it('does not bind a number again that is already verified', async () => {
  const dialogs = fakeDialogs();
  const api = fakeApi({ [DEVICE]: () => true });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/account-bind?IsActiveMobile=true&Mobile=138&Path=order-list');
  const { component: page } = render(AccountBindPage);
  page['form'].MobileCode = '42';
  await page['bind']();
  expect([api.sent(DEVICE), api.sent(MOBILE)]).toMatchObject([[{ Mobile: '138', MobileCode: '42' }], []]);
  expect([dialogs.alerts, router.url]).toEqual([[], '/order-list']);
});
