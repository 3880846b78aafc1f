import { TestBed } from '@angular/core/testing';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeDialogs } from '@testing/fakes';
import { POLICY, flightSearch, traveller } from '@testing/flights';
import { render, settle } from '@testing/render';
import { cabinTabs } from '../../page-parts/cabins/cabin-tabs';
import { FlightItemCabinsPage } from './flight-item-cabins.page';

async function showCabins({ service, open }: ReturnType<typeof flightSearch>) {
  vi.spyOn(TestBed.inject(TmcService), 'getAgent').mockResolvedValue(undefined);
  const goesOn = vi.spyOn(service, 'showSelectedBookInfosPage').mockResolvedValue(true);
  service.currentViewtFlightSegment = await open('GO1');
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
    { isAgent: false, choice: undefined },
    { isAgent: true, choice: 'GO1' },
  ])('gives a refused cabin only to an agent: %j', async ({ isAgent, choice }) => {
    fakeDialogs();
    const search = flightSearch({ isAgent });
    search.refused.add('1001');
    const { book, goesOn } = await showCabins(search);

    await Promise.all([book(), book()]);

    expect(search.chosen()).toEqual([choice]);
    expect(goesOn).toHaveBeenCalledTimes(isAgent ? 1 : 0);
  });

  it('stays when there is no verdict', async () => {
    const dialogs = fakeDialogs();
    const search = flightSearch();
    search.unjudged.add('1001');
    const { book, goesOn } = await showCabins(search);

    await book();

    expect(dialogs.alerts).toEqual(['差标获取失败']);
    expect(goesOn).not.toHaveBeenCalled();
  });

  it('changes a ticket to any cabin, for the first passenger alone, without asking the policy', async () => {
    const search = flightSearch({ isSelf: false });
    search.refused.add('7');
    search.service.setPassengerBookInfosSource([{ ...traveller('7'), exchangeInfo: { trip: {} } }, traveller('8')]);
    const { book } = await showCabins(search);
    const asked = search.api.sent(POLICY).length;

    await book();

    expect(search.chosen()).toEqual(['GO1']);
    expect(search.api.sent(POLICY)).toHaveLength(asked);
  });

  it("lists a ticket change's cabins whatever an earlier search was told about them", async () => {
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

  it('gives way when the traveller steps back to it after the search has moved on', async () => {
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
