import { TestBed } from '@angular/core/testing';
import { fakeDialogs } from '@testing/fakes';
import { SmsCodeAnswer, SmsCountdown } from './sms-countdown';

const sent: SmsCodeAnswer = { Status: true, Data: { SendInterval: 60 } };

describe('SmsCountdown', () => {
  let sms: SmsCountdown;

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    sms = TestBed.runInInjectionContext(() => new SmsCountdown());
  });

  it('counts down by the clock, even if timers are paused, and stops at zero', async () => {
    await sms.send(async () => sent);
    vi.advanceTimersByTime(1000);
    expect(sms.countDown).toBe(59);
    vi.setSystemTime(Date.now() + 90_000);
    vi.advanceTimersByTime(1000);
    expect([sms.countDown, vi.getTimerCount()]).toEqual([0, 0]);
  });

  it.each([
    ['太频繁', '太频繁'],
    [undefined, '验证码发送失败，请稍后重试'],
  ])('shows an alert for a refusal with the message %s, and starts no countdown', async (Message, shown) => {
    const dialogs = fakeDialogs();
    await sms.send(async () => ({ ...sent, Status: false, Message }));
    expect([sms.countDown, dialogs.alerts]).toEqual([0, [shown]]);
  });

  it('stops when its page is destroyed', async () => {
    await sms.send(async () => sent);
    TestBed.resetTestingModule();
    expect(vi.getTimerCount()).toBe(0);
  });
});
