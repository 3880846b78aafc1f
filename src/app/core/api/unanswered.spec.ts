import { TestBed } from '@angular/core/testing';
import { FakeMethod, envelope, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { ApiService } from './api.service';
import { RequestEntity } from './request.entity';
import { failPlainlyOffline, isOffline, isUnanswered } from './unanswered';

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
])('what must not be sent twice, and %s, is %s', async (...row) => {
  const [, answer, expected, isOnline = true, isOnlineThen = isOnline] = row;
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  fakeApi({ Refund: (...call) => (onLine.mockReturnValue(isOnlineThen), answer(...call)) });
  const request = new RequestEntity({ Method: 'Refund' });
  const reason = await failPlainlyOffline(() => TestBed.inject(ApiService).getPromiseData(request)).catch((r) => r);
  expect(isOffline(reason) ? 'never sent' : isUnanswered(reason) ? 'in doubt' : 'not done').toBe(expected);
});
