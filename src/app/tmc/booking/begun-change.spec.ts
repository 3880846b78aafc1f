import { TestBed } from '@angular/core/testing';
import { DroppedAnswer } from '@app/core/async/dropped-answer';
import { IdentityService } from '@app/core/identity/identity.service';
import { LanguageHelper } from '@app/core/language/language-helper';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { BegunChange } from './begun-change';

const NO_LOGIN = '登录已失效';

it.each<[string, unknown, boolean, boolean?]>([
  ['goes on after a refusal', '余票不足', true],
  ['goes on after a refusal that ended the session', NO_LOGIN, true],
  ['goes on when there was no network', LanguageHelper.getNetworkErrorTip(), true, false],
  ['ends when no answer came', LanguageHelper.getApiTimeoutTip(), false],
  ['ends when its session ran out over it', new DroppedAnswer(), false],
])('a sent ticket change that a reload has cut off %s', async (_, reason, goesOn, isOnline = true) => {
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
  await change.resume('train-list', { isSetUp: () => false, setUp, listPath: 'train-list', ordersTab: 2 });
  expect([setUp.mock.calls.length, alerts.length, change.ticket]).toEqual(goesOn ? [1, 0, 't'] : [0, 1, undefined]);
});
