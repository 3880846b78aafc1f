import { TestBed } from '@angular/core/testing';
import { LanguageHelper } from '@app/core/language/language-helper';
import { later } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { BookingFlow } from './booking-flow';
import { BookingSteps } from './booking.models';
import { OfferAge } from './offer-age';

async function open(steps: Partial<BookingSteps<string>> = {}) {
  logInAs();
  const book = vi.fn(() => Promise.reject('已售完'));
  const flow = TestBed.runInInjectionContext(
    () =>
      new BookingFlow<string>({
        product: 1,
        hasChoices: () => true,
        loadForm: async (previous = '') => `${previous}+`,
        mayBook: async () => true,
        bookingOf: () => ({ book, trips: [], travellers: [] }),
        ...steps,
      }),
  );
  await flow.refresh(false);
  return { flow, book };
}

describe('BookingFlow', () => {
  it.each([
    ['agrees', true, true, '++'],
    ['declines', true, false, '+'],
    ['is not asked', false, true, '+'],
  ])('refreshes the form only with consent: the user %s', async (_, mayRefresh, answer, form) => {
    const { flow } = await open({ mayRefresh: async () => mayRefresh });
    const { alerts } = fakeDialogs(answer);
    await flow.refresh(true);
    expect([flow.form, alerts.length]).toEqual([form, Number(mayRefresh)]);
  });

  it('reuses the last form after a refresh has failed', async () => {
    const loadForm = vi.fn(async (previous = '') => `${previous}+`);
    const { flow } = await open({ loadForm });
    loadForm.mockRejectedValueOnce('超时');
    await flow.refresh(false);
    expect([flow.form, flow.failure]).toEqual([undefined, '超时']);
    await flow.refresh(false);
    expect(flow.form).toBe('++');
  });

  it('ignores a second tap while the checks are running', async () => {
    const consent = later<boolean>();
    const mayBook = vi.fn(() => consent.promise);
    const { flow, book } = await open({ mayBook });
    const { alerts } = fakeDialogs();
    const taps = Promise.all([flow.submit(), flow.submit()]);
    consent.resolve(true);
    await taps;
    expect([mayBook.mock.calls.length, book.mock.calls.length, alerts]).toEqual([1, 1, ['已售完']]);
  });

  it('ignores further taps after the order is placed', async () => {
    const book = vi.fn(async () => ({ TradeNo: '7' }));
    const { flow } = await open({ bookingOf: () => ({ book, trips: [], travellers: [], closingNotice: '下单成功' }) });
    fakeDialogs();
    await flow.submit();
    await flow.submit();
    expect([book.mock.calls.length, flow.isSubmitDisabled]).toEqual([1, true]);
  });

  it('does not book if another user logs in while the checks are running', async () => {
    const { flow, book } = await open({ mayBook: async () => (logInAs('1002'), true) });
    await flow.submit();
    expect([book.mock.calls, flow.isEmpty]).toEqual([[], true]);
  });

  it('closes an open fee panel before the page can be left, except while booking', async () => {
    const consent = later<boolean>();
    const { flow } = await open({ mayBook: () => consent.promise });
    const holdsBack = () => ((flow.isShowFee = true), flow.closeFeePanel());
    expect(holdsBack()).toBe(true);
    const tap = flow.submit();
    expect(holdsBack()).toBe(false);
    consent.resolve(false);
    await tap;
  });

  it.each<[string, Partial<BookingSteps<string>>, boolean]>([
    ['marks the offers as outdated after a refused form', { loadForm: () => Promise.reject('价格已变动') }, true],
    ['marks the offers as outdated after a refused booking', {}, true],
    ['keeps the offers after a time-out', { loadForm: () => Promise.reject(LanguageHelper.getApiTimeoutTip()) }, false],
    [
      'keeps the offers without a network',
      { bookingOf: () => ({ book: () => Promise.reject(LanguageHelper.getOfflineTip()), trips: [], travellers: [] }) },
      false,
    ],
    ['keeps the offers if the product handles the failure', { onFailure: async () => undefined }, false],
  ])('%s', async (_, steps, isOutdated) => {
    logInAs();
    fakeDialogs();
    const age = TestBed.runInInjectionContext(() => new OfferAge());
    const { flow } = await open(steps);
    await flow.submit();
    expect(age.isOutdated).toBe(isOutdated);
    age.renew();
    expect(age.isOutdated).toBe(false);
  });

  it('lets the product report a refusal itself', async () => {
    const onFailure = vi.fn(async () => undefined);
    const { flow } = await open({ onFailure });
    const { alerts } = fakeDialogs();
    await flow.submit();
    expect([onFailure.mock.calls, alerts, flow.isSubmitDisabled]).toEqual([[['已售完']], [], false]);
  });
});
