import { EnvironmentInjector, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { later } from '@testing/fake-api';
import { delay } from '../async/timers';
import { OrderChanges } from '../async/order-changes';
import { injectQuery } from './page-query';
import { refreshOnResume } from './refresh-on-resume';

async function openPage(path: string) {
  const router = TestBed.inject(Router);
  await router.navigateByUrl(path);
  const page = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  const list = { isLoading: false };
  const renew = vi.fn<() => Promise<boolean | undefined>>(async () => true);
  runInInjectionContext(page, () => {
    refreshOnResume(list, renew);
    injectQuery().subscribe(() => (list.isLoading = true));
  });
  const endLoad = () => (list.isLoading = false);
  endLoad();
  const wake = async () => {
    document.dispatchEvent(new Event('visibilitychange'));
    await delay(0);
  };
  return { router, page, renew, wake, endLoad };
}

describe('refreshOnResume', () => {
  it.each([
    ['the same tab', '/tabs/trip', '/tabs/trip?from=home', 1],
    ['another tab', '/tabs/trip', '/tabs/my', 0],
    ['a page above the tab', '/tabs/trip', '/order-list', 0],
    ['the same page for another flight', '/flight;flight=MU1', '/flight;flight=MU2', 0],
  ])('refreshes a page only if it is in front: in front is %s', async (_, own, inFront, times) => {
    const { router, renew, wake, endLoad } = await openPage(own);
    await router.navigateByUrl('/elsewhere');
    await router.navigateByUrl(inFront);
    endLoad();
    await wake();
    expect(renew).toHaveBeenCalledTimes(times);
  });

  it('does not refresh during a payment, or after the page is destroyed', async () => {
    const { page, renew, wake } = await openPage('/order-list');
    const answer = later();
    const payment = TestBed.inject(OrderChanges).track(answer.promise);
    await wake();
    expect(renew).not.toHaveBeenCalled();
    answer.resolve(true);
    await payment;
    await wake();
    expect(renew).toHaveBeenCalledTimes(1);
    page.destroy();
    await wake();
    expect(renew).toHaveBeenCalledTimes(1);
  });

  it.each([
    { name: 'fails', outcome: false, times: 2 },
    { name: 'has nothing to load', outcome: undefined, times: 1 },
    { name: 'fails and the user leaves the page', outcome: false, leave: '/tabs/my', times: 1 },
  ])('refreshes $times times in all if the first refresh $name', async ({ outcome, leave, times }) => {
    const { router, renew, wake } = await openPage('/tabs/trip');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    renew.mockResolvedValue(outcome);
    void wake();
    await vi.advanceTimersByTimeAsync(2000);
    expect(renew).toHaveBeenCalledTimes(1);
    if (leave) await router.navigateByUrl(leave);
    await vi.advanceTimersByTimeAsync(10_000);
    expect(renew).toHaveBeenCalledTimes(times);
  });

  it('does not refresh a page that loads anyway because a new day has begun', async () => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T21:00+08:00') });
    const { renew, wake } = await openPage('/list');
    vi.setSystemTime(new Date('2030-03-02T07:00+08:00'));
    await wake();
    expect(renew).not.toHaveBeenCalled();
  });
});
