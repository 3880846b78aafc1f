import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { policyColor } from '@app/booking/passengers/policy-color';
import { Overlays } from '@app/core/overlay/overlays';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeDialogs } from '@testing/fakes';
import { BACK_DAY, DETAIL, GO_DAY, POLICY, flightSearch, traveller } from '@testing/flights';
import { render, settle } from '@testing/render';
import { FlightPolicy } from '../../models/flight.models';
import { CabinListComponent } from '../../page-parts/cabins/cabin-list.component';
import { cabinTabs } from '../../page-parts/cabins/cabin-tabs';
import { ViewedFlightComponent } from '../../page-parts/cabins/viewed-flight.component';
import { FlightItemCabinsPage } from './flight-item-cabins.page';

async function showCabins({ service, open }: ReturnType<typeof flightSearch>, number = 'GO1') {
  vi.spyOn(TestBed.inject(TmcService), 'getAgent').mockResolvedValue(undefined);
  const goesOn = vi.spyOn(service, 'showSelectedBookInfosPage').mockResolvedValue(true);
  service.currentViewtFlightSegment = await open(number);
  const { component: page } = render(FlightItemCabinsPage);
  await settle();
  return { page, goesOn, book: () => page.onBookTicket(page.cabins[0]) };
}

describe('the cabins page', () => {
  it('sorts prices as numbers and keeps premium economy with economy', () => {
    const cabins = { 头等舱: '3000', 超级经济舱: '1200', 经济舱: '980' };
    const tabs = cabinTabs(
      Object.entries(cabins).map(([TypeName, SalesPrice]) => ({ Cabin: { TypeName, SalesPrice } })),
    );
    expect(tabs.normal.map((row) => row.Cabin?.TypeName)).toEqual(['经济舱', '超级经济舱']);
    expect(tabs.others).toHaveLength(1);
  });

  it.each([
    { verdict: 'refused', isAgent: false, choice: undefined },
    { verdict: 'refused', isAgent: true, choice: 'GO1' },
    { verdict: 'over', isAgent: false, choice: 'GO1' },
  ] as const)('lets only an agent book a refused cabin: %j', async ({ verdict, isAgent, choice }) => {
    fakeDialogs();
    const search = flightSearch({ isAgent });
    search[verdict].add('1001');
    const { book, goesOn } = await showCabins(search);

    await Promise.all([book(), book()]);

    expect(search.chosen()).toEqual([choice]);
    expect(goesOn).toHaveBeenCalledTimes(choice ? 1 : 0);
  });

  it.each([
    [true, 'GO2'],
    [false, undefined],
  ])('offers the cheaper flight of the policy when a cabin is refused (accepted: %s)', async (isTaken, choice) => {
    const { alerts } = fakeDialogs(true, isTaken);
    const search = flightSearch();
    const LowerSegment = { Number: 'GO2', TakeoffTime: `${GO_DAY} 08:00:00` };
    const verdict = { Id: '7', FlightNo: 'GO1', IsAllowBook: false, Rules: ['非最低价'], LowerSegment };
    search.api.methods[POLICY] = () => [{ PassengerKey: '1001', FlightPolicies: [verdict] }];
    vi.spyOn(TestBed.inject(Overlays), 'openModal').mockImplementation(
      async (_, inputs) => (inputs as { policiedCabins: FlightPolicy[] }).policiedCabins[0],
    );
    const { book, goesOn } = await showCabins(search);

    await book();

    expect(alerts).toEqual(['非最低价,不可预订', '是否预订更低价航班？GO2 08:00']);
    expect(search.chosen()).toEqual([choice]);
    expect(goesOn).toHaveBeenCalledTimes(choice ? 1 : 0);
  });

  it.each(['经济舱', '头等舱'])(
    'opens the tab that has %s, and shows the policy text of the company on each cabin',
    (TypeName) => {
      const policy = { FlightLegalTip: '符合差标', FlightIllegalTip: '超出差标' };
      const verdicts = [
        { IsAllowBook: false, Rules: ['禁'] },
        { IsAllowBook: true, Rules: ['贵'] },
        { IsAllowBook: true },
      ];
      const cabins = verdicts.map((verdict, index) => ({
        ...verdict,
        color: policyColor(verdict),
        Cabin: { Id: `${index}`, TypeName, SalesPrice: `${1100 - 200 * index}`, FlightPolicy: {} },
      }));
      const { element } = render(CabinListComponent, { cabins, policy });
      expect(element.textContent).toMatch(/700.*符合差标.*900.*贵.*超出差标.*1100.*禁.*超出差标/s);
      // Only agents see the mark of a fare that has a policy.
      expect(element.querySelectorAll('.ui-mark')).toHaveLength(0);
    },
  );

  it('shows the rules of the fare that is tapped', async () => {
    const search = flightSearch();
    const fares = [1, 2].map((Id) => ({ Id, FlightNumber: 'GO1', SalesPrice: Id, Explain: `规则${Id}` }));
    search.api.methods[DETAIL] = () => ({ FlightSegments: [{ Number: 'GO1' }], FlightFares: fares });
    const { page } = await showCabins(search);
    const open = vi.spyOn(TestBed.inject(Overlays), 'openPopover').mockResolvedValue(undefined);
    await page.openrules(page.cabins[1]);
    expect(open.mock.lastCall?.[1]).toMatchObject({ cabin: { Cabin: { Explain: '规则2' } } });
  });

  it.each([true, false])('links to the flight status if the agency offers it: %s', async (HasFlightDynamic) => {
    vi.spyOn(TestBed.inject(TmcService), 'getAgent').mockResolvedValue({ HasFlightDynamic });
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const flight = { Number: 'BX1', TakeoffTime: '2099-03-12T23:10:00', FromCityName: '北京', ToCityName: '上海' };
    const { element } = render(ViewedFlightComponent, { flight });
    await settle();
    element.querySelector('button')?.click();
    const queryParams = { Date: '2099-03-12', FlightNumber: 'BX1', distinguish: '北京,上海' };
    const page = [expect.stringContaining('flight-dynamic-info')];
    expect(navigate.mock.calls).toMatchObject(HasFlightDynamic ? [[page, { queryParams }]] : []);
  });

  it('returns to the list of return flights when the user declines a different airport', async () => {
    const search = flightSearch({ isRoundTrip: true });
    await search.choose('GO1');
    await search.service.onSelectReturnTrip();
    const { alerts } = fakeDialogs(false);
    const { book, goesOn } = await showCabins(search, 'BACK2');
    await TestBed.inject(Router).navigateByUrl('/flight-item-cabins');

    await book();

    expect([search.chosen(), alerts]).toEqual([['GO1', undefined], ['回程航班出发机场与去程航班抵达机场不同']]);
    expect(TestBed.inject(Router).url).toContain('flight-list');
    expect(search.service.getSearchFlightModel()).toMatchObject({ FromCode: 'SHA', Date: BACK_DAY });
    expect(goesOn).not.toHaveBeenCalled();
  });

  it('stays open when there is no policy verdict', async () => {
    const dialogs = fakeDialogs();
    const search = flightSearch();
    search.unjudged.add('1001');
    const { book, goesOn } = await showCabins(search);

    await book();

    expect(dialogs.alerts).toEqual(['差标获取失败']);
    expect(goesOn).not.toHaveBeenCalled();
  });

  it('changes the ticket of the first passenger to any cabin without a policy request', async () => {
    const search = flightSearch({ isSelf: false });
    search.refused.add('7');
    search.service.setPassengerBookInfosSource([{ ...traveller('7'), exchangeInfo: { trip: {} } }, traveller('8')]);
    const { book } = await showCabins(search);
    const asked = search.api.sent(POLICY).length;

    await book();

    expect(search.chosen()).toEqual(['GO1']);
    expect(search.api.sent(POLICY)).toHaveLength(asked);
  });

  it('lists the cabins of a ticket change without the verdicts of an earlier search', async () => {
    const search = flightSearch();
    search.refused.add('1001');
    const { page } = await showCabins(search);
    const [own] = search.service.getPassengerBookInfos();
    search.service.setPassengerBookInfosSource([{ ...own, exchangeInfo: { trip: {} } }]);
    search.service.currentViewtFlightSegment = { Number: 'GO1', Cabins: [{ Id: 'of another day' }] };

    page.ionViewWillEnter();
    await settle();

    expect(page.cabins).toMatchObject([{ Cabin: { Id: 'of another day' }, color: 'secondary' }]);
  });

  it('goes back to the page before when the user returns after the search has changed', async () => {
    const search = flightSearch();
    const { page } = await showCabins(search);
    const back = vi.spyOn(page, 'back').mockReturnValue();
    page.ionViewDidEnter();
    expect(back).not.toHaveBeenCalled();

    search.service.onSwapCity();
    page.ionViewWillEnter();
    page.ionViewDidEnter();

    expect(back).toHaveBeenCalled();
  });
});
