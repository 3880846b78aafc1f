import { TestBed } from '@angular/core/testing';
import { FakeMethod, envelope, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { explainUnknownOutcome } from './explain-unknown-outcome';
import { withOfflineError, isOffline, isOutcomeUnknown } from './unanswered';

const lateFailure = () => {
  const now = performance.now();
  vi.spyOn(performance, 'now').mockReturnValue(now + 2000);
  return networkFailure();
};
const gateway = () => envelope({ error: 'Bad Gateway' } as object);

it.each<[string, FakeMethod, string, boolean?, boolean?]>([
  ['was refused', () => refusal('余票不足'), 'not done'],
  ['was refused without a reason', () => refusal(), 'not done'],
  ['was refused just before the phone went offline', () => refusal('余票不足'), 'not done', true, false],
  ['got no response', networkFailure, 'in doubt'],
  ['got a response from a gateway only', gateway, 'in doubt'],
  ['was running when the phone went offline', networkFailure, 'in doubt', true, false],
  ['was started offline', networkFailure, 'never sent', false, false],
  ['was started offline, just before the network came back', networkFailure, 'never sent', false, true],
  ['failed late although the phone seemed to be offline', lateFailure, 'in doubt', false, true],
])('a request that %s counts as %s', async (...row) => {
  const [, answer, expected, isOnline = true, isOnlineThen = isOnline] = row;
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeApi({ Refund: (...call) => (onLine.mockReturnValue(isOnlineThen), answer(...call)) });
  const request = new RequestEntity({ Method: 'Refund' });
  const reason = await withOfflineError(() => TestBed.inject(ApiService).getPromiseData(request)).catch((r) => r);
  expect(isOffline(reason) ? 'never sent' : isOutcomeUnknown(reason) ? 'in doubt' : 'not done').toBe(expected);
});

it.each<[string, FakeMethod, boolean, string, boolean]>([
  ['is refused', () => refusal('密码错误'), true, '密码错误', false],
  ['gets no response', networkFailure, true, '可能已经成功', true],
  ['is started offline', networkFailure, false, '网络中断', false],
])('tells the user the outcome when saving %s', async (_, answer, isOnline, told, isInDoubt) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeApi({ Save: answer });
  const onDoubt = vi.fn();
  const save = () => TestBed.inject(ApiService).getPromiseData(new RequestEntity({ Method: 'Save' }));
  await expect(explainUnknownOutcome(save, onDoubt)).rejects.toContain(told);
  expect(onDoubt).toHaveBeenCalledTimes(Number(isInDoubt));
});
