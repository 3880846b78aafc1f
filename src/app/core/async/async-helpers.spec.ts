import { EnvironmentInjector, ErrorHandler, createEnvironmentInjector, runInInjectionContext } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { later } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { orElse } from '../api/requests';
import { DeferredScript } from './deferred-script';
import { CancelledError } from './cancelled-error';
import { NO_NETWORK } from './import-whole';
import { LatestRequest } from './latest-request';
import { PagedList } from './paged-list';
import { Submission } from './submission';
import { Timers, withTimeout } from './timers';
import { withTimeoutAfterReturn } from './with-timeout-after-return';

describe('LatestRequest', () => {
  it('applies only the newest response, and is loading until it arrives', async () => {
    const latest = new LatestRequest();
    const [failing, older, newer] = [later<string>(), later<string>(), later<string>()];
    const apply = vi.fn();
    const runs = [failing, older, newer].map(({ promise }) => latest.run(() => promise, apply));
    failing.reject('网络错误');
    older.resolve('older');
    expect([await runs[0], await runs[1], latest.isLoading, latest.failure]).toEqual([
      undefined,
      undefined,
      true,
      undefined,
    ]);
    newer.resolve('newer');
    expect([await runs[2], latest.isLoading]).toEqual([true, false]);
    expect(apply.mock.calls).toEqual([['newer']]);
  });

  it.each([
    ['a newer load starts', (latest: LatestRequest) => latest.run(async () => 'newer')],
    ['it is cancelled', (latest: LatestRequest) => latest.cancel()],
  ])('ends a load without a response when %s', async (_, end) => {
    const latest = new LatestRequest();
    const silent = latest.run(() => later().promise);
    void end(latest);
    expect(await silent).toBeUndefined();
  });

  it.each([
    ['a text', '网络错误', true, false],
    ['nothing', undefined, true, false],
    ['a cancelled request', new CancelledError(), false, undefined],
  ])('tells whether a rejection with %s is a failure', async (_, reason, isFailure, outcome) => {
    const latest = new LatestRequest();
    expect(await latest.run(() => Promise.reject(reason))).toBe(outcome);
    expect([!!latest.failure, latest.isLoading]).toEqual([isFailure, false]);
  });
});

it.each([
  ['LatestRequest', (failing: Promise<never>) => new LatestRequest().run(() => failing)],
  ['orElse', (failing: Promise<never>) => failing.catch(orElse(undefined))],
])('%s logs program errors, but no missing scripts and no messages for the user', async (_, swallow) => {
  const log = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
  const bug = new TypeError('x is undefined');
  const missing = new TypeError('Failed to fetch dynamically imported module: /chunk.js');
  for (const reason of [bug, missing, new Error('已售罄'), '已售罄']) await swallow(Promise.reject(reason));
  expect(log.mock.calls).toEqual([[bug]]);
});

describe('PagedList', () => {
  it('retries the page that failed, lists no entry twice and stops after a short page', async () => {
    const load = vi.fn<(page: number) => Promise<number[]>>();
    load
      .mockResolvedValueOnce([1, 2])
      .mockRejectedValueOnce('down')
      .mockResolvedValueOnce([2, 3])
      .mockResolvedValue([4]);
    const list = new PagedList(load, { pageSize: 2, keyOf: (item) => item });
    await list.reload();
    await list.loadMore();
    expect([list.items, list.failure]).toEqual([[1, 2], 'down']);
    await list.retry();
    await Promise.all([list.loadMore(), list.loadMore()]);
    await list.loadMore();
    expect([list.items, list.failure]).toEqual([[1, 2, 3, 4], undefined]);
    expect(load.mock.calls.map(([page]) => page)).toEqual([0, 1, 1, 2]);
  });

  it('skips no entry when others are deleted before the next page loads', async () => {
    const stored = [1, 2, 3, 4, 5, 6, 7];
    const list = new PagedList(async (page) => stored.slice(page * 2, page * 2 + 2), { pageSize: 2, keyOf: Number });
    await list.reload();
    await list.loadMore();
    for (const gone of [1, 3]) {
      stored.splice(stored.indexOf(gone), 1);
      list.remove(gone);
      await list.loadMore();
    }
    while (list.hasMore) await list.loadMore();
    expect(list.items).toEqual([2, 4, 5, 6, 7]);
  });

  it('ignores the next page if a refresh starts before it arrives', async () => {
    const late = later<string[]>();
    const list = new PagedList(async (page) => (page ? late.promise : ['first']), { pageSize: 1 });
    await list.reload();
    const more = list.loadMore();
    await list.refresh();
    late.resolve(['stale']);
    await more;
    expect(list.items).toEqual(['first']);
  });

  it.each([
    ['refresh', ['old']],
    ['reload', []],
  ] as const)('during a %s, shows %j', async (ask, expected) => {
    const list = new PagedList(vi.fn().mockResolvedValueOnce(['old']).mockReturnValue(later().promise));
    await list.reload();
    void list[ask]();
    expect([list.items, list.isEmpty]).toEqual([expected, false]);
  });

  it.each([
    {
      name: 'that succeeds',
      pages: [
        ['a', 'b'],
        ['c', 'd'],
      ],
      items: ['a', 'b', 'c', 'd', 'e'],
      next: 2,
    },
    { name: 'that returns fewer entries', pages: [['a']], items: ['a'], next: undefined },
    { name: 'that fails half-way', pages: [['a', 'b'], 'down'], items: [1, 2, 3, 4, 'e'], next: 2 },
    {
      name: 'of outdated entries that fails',
      state: 'outdated',
      pages: ['down'],
      items: [],
      next: undefined,
      failure: 'down',
    },
  ] as const)('loads the right page after a renewal $name', async ({ pages, items, next, failure, ...renewal }) => {
    const load = vi.fn().mockResolvedValueOnce([1, 2]).mockResolvedValueOnce([3, 4]);
    const list = new PagedList<unknown>(load, { pageSize: 2 });
    await list.reload();
    await list.loadMore();
    load.mockClear();
    for (const page of pages) load[page === 'down' ? 'mockRejectedValueOnce' : 'mockResolvedValueOnce'](page);
    const renewed = list.renew('state' in renewal ? renewal.state : undefined);
    expect(list.items).toEqual([1, 2, 3, 4]);
    expect(await renewed).toBe(!pages.some((page) => page === 'down'));
    load.mockResolvedValue(['e']);
    await list.loadMore();
    expect([list.items, list.failure]).toEqual([items, failure]);
    expect(load.mock.calls.slice(pages.length).map(([page]) => page)).toEqual(next ? [next] : []);
  });

  it('is empty only after an empty response', async () => {
    const list = new PagedList(vi.fn().mockRejectedValueOnce('down').mockResolvedValue(null));
    expect(list.isEmpty).toBe(false);
    await list.reload();
    expect(list.isEmpty).toBe(false);
    await list.retry();
    expect(list.isEmpty).toBe(true);
  });
});

describe('Submission', () => {
  it('ignores a second tap, alerts the failure and can then run again', async () => {
    const { alerts } = fakeDialogs();
    const submission = new Submission();
    const book = vi.fn().mockRejectedValue('已售罄');
    await Promise.all([submission.run(book), submission.run(book)]);
    expect(alerts).toEqual(['已售罄']);
    await submission.run(book);
    expect(book).toHaveBeenCalledTimes(2);
  });
});

it('returns the fallback if another app has not responded a while after the user has come back', async () => {
  vi.useFakeTimers();
  const isAway = vi.spyOn(document, 'hidden', 'get');
  const outcome = vi.fn();
  void withTimeoutAfterReturn(later().promise, 'silent').then(outcome);
  for (const isHidden of [true, false, true, false]) {
    expect(outcome).not.toHaveBeenCalled();
    isAway.mockReturnValue(isHidden);
    document.dispatchEvent(new Event('visibilitychange'));
    await vi.advanceTimersByTimeAsync(isHidden ? 60_000 : 4000);
  }
  await vi.advanceTimersByTimeAsync(1000);
  expect(outcome).toHaveBeenCalledWith('silent');
});

it('loads a script when it is first needed, and retries until the network is back', async () => {
  vi.useFakeTimers();
  const load = vi.fn().mockRejectedValueOnce(new Error(NO_NETWORK)).mockResolvedValue({});
  const script = TestBed.runInInjectionContext(() => new DeferredScript(load));
  expect(load).not.toHaveBeenCalled();
  expect(script.isFetched).toBe(false);
  await vi.advanceTimersByTimeAsync(1000);
  expect([script.isFetched, load.mock.calls.length]).toEqual([false, 1]);
  await vi.advanceTimersByTimeAsync(10_000);
  expect([script.isFetched, load.mock.calls.length]).toEqual([true, 2]);
});

describe('timers', () => {
  beforeEach(() => vi.useFakeTimers());

  it('return the fallback if the work takes too long, and otherwise leave no timer running', async () => {
    const slow = withTimeout(later().promise, 100, () => 'too late');
    await vi.advanceTimersByTimeAsync(100);
    expect(await slow).toBe('too late');
    expect(await withTimeout(Promise.resolve('in time'), 100, () => 'too late')).toBe('in time');
    expect(vi.getTimerCount()).toBe(0);
  });

  it('stop when their owner is destroyed, even if they are started later', () => {
    const owner = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
    const timers = runInInjectionContext(owner, () => new Timers());
    const work = vi.fn();
    timers.every(10, work);
    vi.advanceTimersByTime(20);
    owner.destroy();
    timers.after(10, work);
    vi.advanceTimersByTime(100);
    expect(work).toHaveBeenCalledTimes(2);
  });
});
