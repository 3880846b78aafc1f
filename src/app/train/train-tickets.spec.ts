import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { TrainService } from './train.service';

const REFUND = 'TmcApiTrainUrl-Home-Refund';

describe('an issued train ticket', () => {
  beforeEach(() => void logInAs());

  it.each([
    [true, () => ({}), true, ['申请已提交']],
    [true, () => refusal('已发车'), false, ['已发车']],
    [true, networkFailure, true, [expect.stringContaining('可能已经提交')]],
    [false, () => ({}), false, []],
  ])('is refunded only when confirmed, and the outcome is told (%#)', async (isConfirmed, answer, result, messages) => {
    const { alerts } = fakeDialogs();
    const api = fakeApi({ 'TmcApiTrainUrl-Home-GetTrainPassenger': () => ({ Id: '88' }), [REFUND]: answer });
    vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(isConfirmed);
    expect(await TestBed.inject(TrainService).refund('t')).toBe(result);
    expect([alerts, api.sent(REFUND)]).toEqual([messages, isConfirmed ? [{ TicketId: 't' }] : []]);
  });

  it.each([
    ['change', 'GetExchangeInfo', (service: TrainService) => service.onExchange({ Id: 't' })],
    ['refund', 'GetTrainPassenger', (service: TrainService) => service.refund('t')],
  ])('leaves alone who has gone on to another booking before its %s begins', async (_, method, tap) => {
    const { alerts } = fakeDialogs();
    const [answer, openPopover] = [later(), vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(true)];
    const api = fakeApi({
      [`TmcApiTrainUrl-Home-${method}`]: () => answer.promise,
      'ApiHomeUrl-Resource-TrainStation': () => ({}),
    });
    const [router, service] = [TestBed.inject(Router), TestBed.inject(TrainService)];
    const tapped = tap(service);
    await router.navigateByUrl('/flight-book');
    service.addBookInfo({ passenger: { AccountId: 'next' } });
    answer.resolve({ OrderTrainTicket: { Id: 't' }, FromStation: 'VNP', ToStation: 'SHH' });
    await tapped;

    expect([router.url, alerts, openPopover.mock.calls, api.sent(REFUND)]).toEqual(['/flight-book', [], [], []]);
    expect(service.getBookInfos()).toMatchObject([{ passenger: { AccountId: 'next' } }]);
  });

  async function change(info: object) {
    const { alerts } = fakeDialogs();
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    fakeApi({
      'TmcApiTrainUrl-Home-GetExchangeInfo': () => info,
      'ApiHomeUrl-Resource-TrainStation': () => ({ Trafficlines: [{ Code: 'SHH', Name: '上海', CityCode: '3101' }] }),
    });
    const service = TestBed.inject(TrainService);
    service.addBookInfo({ passenger: { AccountId: 'earlier' } });
    await service.onExchange({ Id: 't' });
    return { alerts, navigate, entries: service.getBookInfos(), search: service.getSearchTrainModel() };
  }

  it("is changed for its passenger alone, an outsider on the company's account", async () => {
    const todayInChina = new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 10);
    const OrderTrainTicket = { Id: 't', OrderTrainTrips: [{ StartTime: `${todayInChina}T23:00:00` }] };
    const { entries, search, navigate } = await change({
      OrderTrainTicket,
      IsRangeExchange: true,
      FromStation: 'VNP',
      ToStation: 'SHH',
      Tmc: { Account: { Id: '21' } },
    });
    expect(entries).toMatchObject([
      { passenger: { AccountId: '21' }, isNotWhitelist: true, exchangeInfo: { ticket: { Id: 't' } } },
    ]);
    expect(search).toMatchObject({ isExchange: true, isLocked: true, isRoundTrip: false });
    expect(navigate).toHaveBeenCalledOnce();
  });

  it("is changed between the ticket's own stations, also one that the list lacks", async () => {
    const OrderTrainTicket = { Id: 't', OrderTrainTrips: [{ FromStationName: '新站' }] };
    const { search } = await change({ OrderTrainTicket, FromStation: 'NEW', ToStation: 'SHH' });
    expect(search).toMatchObject({ FromStation: 'NEW', fromCity: { Nickname: '新站' }, toCity: { CityCode: '3101' } });
  });

  it.each([{}, { OrderTrainTicket: { Id: 't' } }])('is not changed when the server knows only %j', async (info) => {
    const { alerts, search, navigate } = await change(info);
    expect([alerts, search.isExchange, navigate.mock.calls]).toEqual([['改签失败，请联系客服人员'], undefined, []]);
  });
});
