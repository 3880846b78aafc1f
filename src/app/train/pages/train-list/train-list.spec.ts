import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Refusals } from '@app/booking/flow/offer-age';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { ignoreStrayDoubleTaps } from '@app/core/overlay/double-taps';
import { Overlays } from '@app/core/overlay/overlays';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { traveller } from '@testing/flights';
import { listening } from '@testing/listening';
import { runInZone, render, settle } from '@testing/render';
import { tapThere } from '@testing/tap-there';
import { TrainFilterComponent } from '../../components/train-filter/train-filter.component';
import { SearchTrainModel, TrainFilterCondition, TrainPassengerBookInfo, TrainSeatType } from '../../train.models';
import { TrainService } from '../../train.service';
import { TrainListDfPage } from './train-list-df.page';
import { TrainListBasePage } from './train-list.base';
import { TrainListPage } from './train-list.page';

const SEARCH = 'TmcApiTrainUrl-Home-Search';
const SCHEDULE = 'TmcApiTrainUrl-Home-Schedule';
const [yesterday, today, tomorrow, dayAfter, inThreeDays] = [-1, 0, 1, 2, 3].map(AppHelper.getChinaDate);
const [fromCity, toCity] = ['BJP', 'SHH'].map((Code) => ({ Code, Name: Code }));

interface Setting {
  Page?: Type<TrainListBasePage>;
  model?: SearchTrainModel;
  entries?: TrainPassengerBookInfo[];
  isSelf?: boolean;
}

async function openList({ Page = TrainListDfPage, model, entries = [traveller('1001')], isSelf = true }: Setting = {}) {
  logInAs();
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
  const openModal = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(undefined);
  const seats = [
    { SeatType: TrainSeatType.SecondClassSeat, SeatTypeName: '二等座', Count: '0', SalesPrice: '553' },
    { SeatType: TrainSeatType.FirstClassSeat, SeatTypeName: '一等座', Count: '7', SalesPrice: '930' },
  ];
  const api = fakeApi({
    [SEARCH]: ({ Date }: SearchTrainModel) => [
      { TrainNo: 'G1', TrainCode: 'G1', TrainType: 1, StartTime: `${Date}T08:00:00`, Seats: seats },
      { TrainNo: 'K2', TrainCode: 'K2', TrainType: 2, StartTime: `${Date}T09:00:00`, Seats: seats },
    ],
    [SCHEDULE]: () => [{ Schedules: [{ StationName: '徐州' }] }],
    'TmcApiTrainUrl-Home-Policy': () => [
      {
        PassengerKey: '1001',
        TrainPolicies: seats.map(({ SeatType }) => ({ TrainNo: 'G1', SeatType, IsAllowBook: false, Rules: ['超标'] })),
      },
    ],
  });
  const dialogs = fakeDialogs();
  const service = TestBed.inject(TrainService);
  service.setBookInfoSource(entries);
  service.setSearchTrainModelSource({ fromCity, toCity, Date: tomorrow, ...model });
  const { component, element } = runInZone(() => render(Page));
  const found = (selector: string) => vi.waitUntil(() => element.querySelector<HTMLElement>(selector));
  const tap = async (selector: string) => (await found(selector)).click();
  await found('.trains');
  const days = () => api.sent<SearchTrainModel>(SEARCH).map(({ Date }) => Date);
  let entriesSoFar = 0;
  const comeBack = () => TestBed.inject(Router).navigateByUrl(`/train-list?entry=${++entriesSoFar}`);
  return { api, component, element, found, tap, days, openModal, service, comeBack, ...dialogs };
}

describe('the list of trains', () => {
  it.each([
    [TrainListPage, ['不得改到更晚']],
    [TrainListDfPage, []],
  ])('in a range change, allows no day after that of the old ticket (%#)', async (Page, messages) => {
    const ticket = { Id: 't', OrderTrainTrips: [{ StartTime: `${dayAfter}T10:00:00` }] };
    const entry = { ...traveller('1001'), exchangeInfo: { ticket, rangeExchangeDateTip: '不得改到更晚' } };
    const model = { isExchange: true, IsRangeExchange: true, Date: dayAfter };
    const { tap, found, days, alerts } = await openList({ Page, model, entries: [entry] });
    await tap(`[data-date="${tomorrow}"]`);
    await expect.poll(days).toEqual([dayAfter, tomorrow]);
    await tap(`[data-date="${dayAfter}"]`);
    await expect.poll(days).toEqual([dayAfter, tomorrow, dayAfter]);
    await tap(`[data-date="${inThreeDays}"]`);
    await found(`[data-date="${dayAfter}"].is-on`);
    expect([days().length, alerts]).toEqual([3, messages]);

    const openCalendar = vi.spyOn(TestBed.inject(CalendarService), 'openCalendar').mockResolvedValue(undefined);
    await tap('.ui-days__all');
    expect(openCalendar.mock.lastCall).toMatchObject([{ endDate: dayAfter, disabledSelectDateReason: '不得改到更晚' }]);
  });

  it('expands the available seats of a train, and shows why a seat is refused', async () => {
    const { element, found, tap, alerts, openModal } = await openList();
    await tap('.strip');
    expect((await found('.ui-unfolded')).innerText).toMatch(/^一等座\s*7张/);
    await tap('.ui-unfolded ion-button');
    await expect.poll(() => alerts).toEqual(['超标,不可预订']);
    expect(openModal).not.toHaveBeenCalled();
    expect(element.querySelectorAll('.ui-unfolded li')).toHaveLength(1);
  });

  it('leaves the seats of a train open after a double tap', async () => {
    onTestFinished(listening(ignoreStrayDoubleTaps));
    const { element, found } = await openList();
    const strip = await found('.strip');
    for (let taps = 0; taps < 2; taps++) tapThere(strip);
    await settle();
    expect(element.querySelector('.ui-unfolded')).not.toBeNull();
  });

  it.each([
    [{}, 3],
    [{ isLocked: true }, 0],
    [{ isExchange: true }, 1],
    [{ isExchange: true, IsRangeExchange: true }, 0],
  ])('lets the user change only the stations that %j allows', async (model, open) => {
    const { element } = await openList({ model });
    expect(element.querySelectorAll('.cities button:enabled')).toHaveLength(open);
  });

  it('reloads only after another search, a new passenger or a refusal', async () => {
    const { api, days, service, comeBack, found } = await openList({ model: { Date: yesterday } });
    const change = (model: SearchTrainModel) =>
      service.setSearchTrainModelSource({ ...service.getSearchTrainModel(), ...model });
    const steps = [
      () => change({ toCity: { Code: 'HGH' } }),
      () => change({ Date: tomorrow }),
      () => service.addBookInfo(traveller('1002')),
      () => TestBed.inject(Refusals).count++,
    ];
    for (const [index, step] of steps.entries()) {
      step();
      await comeBack();
      await expect.poll(days).toHaveLength(index + 2);
      await found('.trains');
    }
    await comeBack();
    await settle();
    expect(api.sent(SEARCH)).toMatchObject([
      { Date: today, ToStation: 'SHH' },
      { Date: today, ToStation: 'HGH' },
      ...Array.from({ length: 3 }, () => ({ Date: tomorrow, ToStation: 'HGH' })),
    ]);
  });

  it('shows the policy colours of the next traveller after a train was chosen, and keeps its rows', async () => {
    const entries: TrainPassengerBookInfo[] = ['1002', '1001'].map((id) => ({ ...traveller(id), id }));
    const { component, element, found, tap, service, openModal } = await openList({ entries, isSelf: false });
    await tap('.strip');
    await found('.ui-fare.secondary');
    const [rows, startOver] = [component.vmTrains.items.length, vi.spyOn(component.vmTrains, 'refresh')];
    openModal.mockImplementationOnce(async () => void (entries[0].bookInfo = {}));
    await runInZone(() => component.showSelectedBookInfos());
    await found('.ui-fare.danger');
    expect(element.querySelectorAll('.trains > *')).toHaveLength(rows);
    expect(startOver).not.toHaveBeenCalled();

    // Every passenger has a train now.
    openModal.mockImplementationOnce(async () => void (entries[1].bookInfo = {}));
    await runInZone(() => component.showSelectedBookInfos());
    expect(service.getBookInfos().map(({ isFilterPolicy }) => isFilterPolicy)).toEqual([false, true]);
  });

  it('keeps its filter while it is sorted, and shows the stops of the tapped train', async () => {
    const { api, element, tap, openModal } = await openList();
    const codes = () => [...element.querySelectorAll('.code')].map(({ textContent }) => textContent.trim());
    openModal.mockImplementationOnce(async (_, inputs: Partial<TrainFilterComponent> = {}) =>
      inputs.filterConditionChange?.({ ...TrainFilterCondition.init(), trainTypes: [{ id: '2', label: 'K' }] }),
    );
    for (const button of [1, 2, 3]) await tap(`.ui-filterbar button:nth-child(${button})`);
    await expect.poll(codes).toEqual(['K2']);
    await tap('.stops');
    await expect.poll(() => openModal.mock.lastCall?.[1]).toMatchObject({ schedules: [{ StationName: '徐州' }] });
    expect(api.sent(SCHEDULE)).toMatchObject([{ Date: tomorrow, TrainNo: 'K2' }]);
  });
});
