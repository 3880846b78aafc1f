import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { page } from 'vitest/browser';
import { BegunChange } from '@app/booking/begun-change';
import { ApiService } from '@app/core/api/api.service';
import { Overlays } from '@app/core/overlay/overlays';
import { ProductItemType } from '@app/order/models/product-tabs';
import { fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, settle } from '@testing/render';
import { TrainService } from './train.service';

const REFUND = 'TmcApiTrainUrl-Home-Refund';

describe('an issued train ticket', () => {
  beforeEach(() => void logInAs());

  it.each([
    [true, () => ({}), true, ['申请已提交']],
    [true, () => refusal('已发车'), false, ['已发车']],
    [true, networkFailure, true, [expect.stringContaining('可能已经提交')]],
    [false, () => ({}), false, []],
  ])('is refunded only after confirmation, with a message (%#)', async (isConfirmed, answer, result, messages) => {
    const { alerts } = fakeDialogs();
    const times = { StartTime: '2030-03-05T08:00:00', ArrivalTime: '2030-03-05T13:20:00' };
    const ticket = { Id: '88', TrainCode: 'G1', Name: '林知远', ...times };
    const api = fakeApi({ 'TmcApiTrainUrl-Home-GetTrainPassenger': () => ticket, [REFUND]: answer });
    const refunding = runInZone(() => TestBed.inject(TrainService).refund('t'));
    await expect.element(page.getByText('2030年03月05日 周二')).toBeInTheDocument();
    expect(document.querySelector('app-train-refund')?.textContent).toMatch(/88.*08:00.*G1.*13:20.*林知远/s);
    await page.getByText(isConfirmed ? '确认退票' : '取消').click();
    expect(await refunding).toBe(result);
    expect([alerts, api.sent(REFUND)]).toEqual([messages, isConfirmed ? [{ TicketId: 't' }] : []]);
  });

  it.each([
    ['change', 'GetExchangeInfo', (service: TrainService) => service.onExchange({ Id: 't' })],
    ['refund', 'GetTrainPassenger', (service: TrainService) => service.refund('t')],
  ])('does not continue its %s if the user has started another booking meanwhile', async (_, method, tap) => {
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

  it('shows the loading overlay while its change is being prepared', async () => {
    fakeDialogs();
    const stations = later();
    fakeApi({
      'TmcApiTrainUrl-Home-GetExchangeInfo': () => ({}),
      'ApiHomeUrl-Resource-TrainStation': () => stations.promise,
    });
    const changing = TestBed.inject(TrainService).onExchange({ Id: 't' });
    await settle();
    const loading = TestBed.inject(ApiService).getLoading();
    await vi.waitFor(async () => expect((await firstValueFrom(loading)).isLoading).toBe(true));
    stations.resolve({});
    await changing;
  });

  async function change(info: object, isSearchOpened = true) {
    const { alerts } = fakeDialogs();
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(isSearchOpened);
    fakeApi({
      'TmcApiTrainUrl-Home-GetExchangeInfo': () => info,
      'ApiHomeUrl-Resource-TrainStation': () => ({ Trafficlines: [{ Code: 'SHH', Name: '上海', CityCode: '3101' }] }),
    });
    const service = TestBed.inject(TrainService);
    service.addBookInfo({ passenger: { AccountId: 'earlier' } });
    await service.onExchange({ Id: 't' });
    return { alerts, navigate, service, entries: service.getBookInfos(), search: service.getSearchTrainModel() };
  }

  it('is changed only for its own passenger, who can be an outsider with the account of the company', async () => {
    const todayInChina = new Date(Date.now() + 8 * 3_600_000).toISOString().slice(0, 10);
    const OrderTrainTicket = {
      Id: 't',
      OrderTrainTrips: [{ StartTime: `${todayInChina}T23:00:00` }],
      Passenger: { Mobile: '137', Email: 'a@b.example' },
      Order: { Id: 'o' },
    };
    const { entries, search, navigate } = await change({
      OrderTrainTicket,
      IsRangeExchange: true,
      FromStation: 'VNP',
      ToStation: 'SHH',
      Tmc: { Account: { Id: '21' } },
      DefaultCredentials: { Number: 'N1' },
    });
    expect(entries).toMatchObject([
      {
        passenger: { AccountId: '21', Mobile: '137', Email: 'a@b.example' },
        credential: { Number: 'N1' },
        isNotWhitelist: true,
        exchangeInfo: { ticket: { Id: 't' }, order: { Id: 'o' } },
      },
    ]);
    expect(search).toMatchObject({ isExchange: true, isLocked: true, isRoundTrip: false });
    expect(navigate).toHaveBeenCalledOnce();
    expect(TestBed.inject(BegunChange).ordersTab).toBe(ProductItemType.train);
  });

  it.each([
    [true, [{ passenger: { AccountId: '5' }, isNotWhitelist: false }], { isExchange: true, Date: '2099-05-01' }],
    [false, [], { isExchange: false }],
  ])('is changed with its own day and policy if the search opens: %s', async (isOpened, ...left) => {
    const ends = { FromStation: 'VNP', ToStation: 'SHH' };
    const info = { OrderTrainTicket: { Id: 't' }, BookStaff: { Account: { Id: '5' } }, GoDate: '2099-05-01', ...ends };
    const { entries, search } = await change(info, isOpened);
    expect([entries, search]).toMatchObject(left);
  });

  it('is changed between its own stations, even if the station list lacks one', async () => {
    const OrderTrainTicket = { Id: 't', OrderTrainTrips: [{ FromStationName: '新站', ToStationName: '新城' }] };
    const { search } = await change({ OrderTrainTicket, FromStation: 'NEW', ToStation: 'SHH' });
    expect(search).toMatchObject({ FromStation: 'NEW', fromCity: { Nickname: '新站' }, toCity: { CityCode: '3101' } });
    const back = await change({ OrderTrainTicket, FromStation: 'SHH', ToStation: 'NEW' });
    expect(back.search).toMatchObject({ fromCity: { CityCode: '3101' }, toCity: { Nickname: '新城' } });
  });

  it.each([{}, { OrderTrainTicket: { Id: 't' } }])('is not changed if the server returns only %j', async (info) => {
    const { alerts, search, navigate } = await change(info);
    expect([alerts, search.isExchange, navigate.mock.calls]).toEqual([['改签失败，请联系客服人员'], undefined, []]);
  });
});
