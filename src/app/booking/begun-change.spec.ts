import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { IdentityService } from '@app/core/identity/identity.service';
import { LanguageHelper } from '@app/core/language/language-helper';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { BegunChange } from './begun-change';
import { BookingReset } from './booking-reset';

const NO_LOGIN = '登录已失效';

it.each<[string, unknown, boolean, boolean?]>([
  ['continues if the server has refused it', '余票不足', true],
  ['continues if the refusal has ended the session', NO_LOGIN, true],
  ['continues if there was no network', LanguageHelper.getNetworkErrorTip(), true, false],
  ['ends if it got no answer', LanguageHelper.getApiTimeoutTip(), false],
  ['ends if the session expired during the request', new CancelledError(), false],
])('after a reload, a ticket change that was sent %s', async (_, reason, goesOn, isOnline = true) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  logInAs();
  const { alerts } = fakeDialogs();
  const change = TestBed.runInInjectionContext(() => new BegunChange<string>('train-change'));
  change.ticket = 't';
  const request = async () => {
    if (reason === NO_LOGIN) TestBed.inject(IdentityService).removeIdentity();
    throw reason;
  };
  await change.send(request).catch(() => undefined);
  logInAs();

  const setUp = vi.fn(async () => undefined);
  const steps = { isSetUp: () => false, setUp, listPath: 'train-list', ordersTab: 2 };
  await change.resume('train-list', steps);
  expect([setUp.mock.calls.length, alerts.length, change.ticket]).toEqual(goesOn ? [1, 0, 't'] : [0, 1, undefined]);

  change.ticket = 'next';
  await change.resume('train-list', steps);
  expect(setUp).toHaveBeenLastCalledWith('next');
});

it.each([
  ['is dropped when a new trip starts', true, undefined],
  ['is kept until a new trip starts', false, 't'],
])('after a reload, a ticket change that was not sent %s', (_, isNextBegun, ticket) => {
  const open = () => TestBed.runInInjectionContext(() => new BegunChange<string>('train-change'));
  logInAs();
  open().ticket = 't';
  window.dispatchEvent(new Event('pagehide'));
  TestBed.resetTestingModule();
  logInAs();
  if (isNextBegun) TestBed.inject(BookingReset).announce();
  expect(open().ticket).toBe(ticket);
});

it.each([
  ['is retried if the user agrees', true, 't', '/train-list'],
  ['is cancelled if the user declines', false, undefined, '/order-list?tabId=2'],
  ['is kept if the user does not answer', undefined, 't', '/order-list?tabId=2'],
])('a ticket change that cannot be restored after a reload %s', async (_, answer, ticket, path) => {
  logInAs();
  const ask = vi.spyOn(AppHelper, 'askYesOrNo').mockResolvedValue(answer);
  const change = TestBed.runInInjectionContext(() => new BegunChange<string>('train-change'));
  change.ticket = 't';
  const setUp = vi.fn(async () => undefined).mockRejectedValueOnce('系统繁忙');
  const steps = { isSetUp: () => false, setUp, listPath: 'train-list', ordersTab: 2 };
  expect(String(await change.resume('train-book', steps))).toBe(path);
  expect([ask.mock.calls[0][0], change.ticket]).toEqual([expect.stringContaining('系统繁忙'), ticket]);
});

it('a ticket change drops the travel application that was chosen before it, and keeps one chosen later', () => {
  const change = TestBed.runInInjectionContext(() => new BegunChange<string>('train-change'));
  AppHelper.chooseTravelForm('CC1');
  change.ticket = 't';
  expect(AppHelper.getTravelForm()).toBe('');
  AppHelper.chooseTravelForm('CC2');
  change.ticket = undefined;
  expect(AppHelper.getTravelForm()).toBe('CC2');
});
