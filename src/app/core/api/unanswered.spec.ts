import { TestBed } from '@angular/core/testing';
import { FakeMethod, envelope, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { tellUnanswered } from './tell-unanswered';
import { failPlainlyOffline, isOffline, isUnanswered } from './unanswered';

const lateFailure = () => {
  const now = performance.now();
  vi.spyOn(performance, 'now').mockReturnValue(now + 2000);
  return networkFailure();
};
const gateway = () => envelope({ error: 'Bad Gateway' } as object);

it.each<[string, FakeMethod, string, boolean?, boolean?]>([
  ['was refused', () => refusal('余票不足'), 'not done'],
  ['was refused without a reason', () => refusal(), 'not done'],
  ['was refused just before the network went', () => refusal('余票不足'), 'not done', true, false],
  ['got no answer', networkFailure, 'in doubt'],
  ['was answered by a gateway on the way', gateway, 'in doubt'],
  ['was under way when the network went', networkFailure, 'in doubt', true, false],
  ['was tried without a network', networkFailure, 'never sent', false, false],
  ['was tried without a network, which has come back since', networkFailure, 'never sent', false, true],
  ['failed late, though the phone had called itself offline', lateFailure, 'in doubt', false, true],
])('what must not be sent twice, and %s, is %s', async (...row) => {
  const [, answer, expected, isOnline = true, isOnlineThen = isOnline] = row;
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeApi({ Refund: (...call) => (onLine.mockReturnValue(isOnlineThen), answer(...call)) });
  const request = new RequestEntity({ Method: 'Refund' });
  const reason = await failPlainlyOffline(() => TestBed.inject(ApiService).getPromiseData(request)).catch((r) => r);
  expect(isOffline(reason) ? 'never sent' : isUnanswered(reason) ? 'in doubt' : 'not done').toBe(expected);
});

it.each<[string, FakeMethod, boolean, string, boolean]>([
  ['was refused', () => refusal('密码错误'), true, '密码错误', false],
  ['got no answer', networkFailure, true, '可能已经成功', true],
  ['was tried without a network', networkFailure, false, '网络中断', false],
])('who saves something that %s is told what has become of it', async (_, answer, isOnline, told, isInDoubt) => {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeApi({ Save: answer });
  const onDoubt = vi.fn();
  const save = () => TestBed.inject(ApiService).getPromiseData(new RequestEntity({ Method: 'Save' }));
  await expect(tellUnanswered(save, onDoubt)).rejects.toContain(told);
  expect(onDoubt).toHaveBeenCalledTimes(Number(isInDoubt));
});
