import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Refusals } from '@app/booking/flow/offer-age';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PageHistory } from '@app/core/routing/page-history';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { InternationalHotelDetailDfPage } from '@app/international-hotel/pages/hotel-detail/international-hotel-detail-df.page';
import { DayModel } from '@app/shared/calendar/calendar.models';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { HotelPassengerBookInfo } from '../../hotel.models';
import { HotelService } from '../../hotel.service';
import { HotelDetailDfPage } from './hotel-detail-df.page';

const products = [
  [
    'domestic',
    HotelDetailDfPage,
    () => TestBed.inject(HotelService),
    'TmcApiHotelUrl',
    { HotelId: '7', CityCode: '1101', MinPrice: '450' },
    { CityCode: '1101' },
  ],
  [
    'international',
    InternationalHotelDetailDfPage,
    () => TestBed.inject(InternationalHotelService),
    'TmcApiInternationalHotelUrl',
    { HotelId: '7', CityCode: 'US15760001', NationalityCode: 'CN', AdultCount: 2 },
    { CityCode: 'US1576' },
  ],
] as const;

const guest = (AccountId: string, bookInfo = {}): HotelPassengerBookInfo => ({
  passenger: { AccountId, Name: `房客${AccountId}`, Policy: {} },
  ...bookInfo,
});

/** The policy allows the guest "2" everything, and nobody else anything. */
async function openHotel(
  Page: Type<unknown>,
  getService: () => HotelService | InternationalHotelService,
  urls: string,
  guests: HotelPassengerBookInfo[],
  more = {},
) {
  logInAs();
  fakeDialogs();
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(false);
  const full = { RoomPlanUniqueId: 'b', AvgPrice: '300', FullHouseOrCanBook: 'FullHouse' };
  const RoomPlans = [{ RoomPlanUniqueId: 'a', AvgPrice: '500' }, full].map((one) => ({
    Id: '0',
    Variables: JSON.stringify(one),
  }));
  const Rooms = Array.from({ length: 8 }, (_, at) => ({
    Id: `${at}`,
    Name: `房型${at}`,
    RoomPlans: at < 7 ? RoomPlans : RoomPlans.slice(1),
  }));
  const HotelSummaries = [{ Tag: 'Name', Lang: 'en', Content: 'Cloud Rest' }];
  const [detail, policy] = [`${urls}-Home-Detail`, `${urls}-Home-Policy`];
  const api = fakeApi({
    [detail]: () => ({ Hotel: { Id: '7', Name: '云栖', HotelSummaries, Rooms, ...more } }),
    [policy]: ({ Passengers }: { Passengers: string }) =>
      Passengers.split(',').map((PassengerKey) => ({
        PassengerKey,
        HotelPolicies: ['a', 'b'].map((UniqueIdId) => ({ UniqueIdId, IsAllowBook: PassengerKey === '2' })),
      })),
  });
  const service = getService();
  guests.forEach((one) => service.addBookInfo(one));
  await TestBed.inject(Router).navigateByUrl('/hotel-detail?hotelId=7&hotelprice=450');
  const { element } = render(Page);
  const rooms = () => element.querySelectorAll('.room');
  return { api, service, element, rooms, detail, policy };
}

describe.each(products)('the %s hotel page', (_, Page, getService, urls, asked, askedOfPolicy) => {
  it('lists all rooms for the selected nights, and marks the full ones', async () => {
    const { api, element, rooms, detail, policy } = await openHotel(Page, getService, urls, [guest('2')]);
    await vi.waitFor(() => expect(rooms()).toHaveLength(8));
    await vi.waitFor(() => expect(rooms()[7].textContent).toContain('已满房'));
    expect(rooms()[0].textContent).not.toContain('已满房');
    expect(rooms()[0].textContent).toContain('500');
    expect([api.sent(detail), api.sent(policy)]).toMatchObject([[asked], [askedOfPolicy]]);
    const [{ BeginDate }] = api.sent<{ BeginDate: string }>(detail);
    const EndDate = AppHelper.getAddDaysDate(9);
    const days = [BeginDate, EndDate].map((date) => ({ date }) as DayModel);
    vi.spyOn(TestBed.inject(CalendarService), 'openCalendar').mockResolvedValue(days);
    element.querySelector<HTMLElement>('app-stay-row button')?.click();
    await expect.poll(() => api.sent(detail).slice(1)).toMatchObject([{ BeginDate, EndDate }]);
  });

  it('reloads after a refused room, and still shows the hotel name when no room is left', async () => {
    const { api, element, rooms, detail } = await openHotel(Page, getService, urls, [guest('2')]);
    await vi.waitUntil(() => rooms().length);
    api.methods[detail] = () => null;
    TestBed.inject(Refusals).count++;
    await runInZone(() => TestBed.inject(Router).navigateByUrl('/hotel-detail?hotelId=7&again'));
    await expect.poll(() => element.querySelector('app-no-rooms')?.textContent).toContain('暂无数据');
    expect([rooms().length, element.querySelector('h1')?.textContent]).toEqual([0, '云栖']);
  });

  it('shows the policy verdict for the guest who has no room yet', async () => {
    const { api, service, element, rooms, policy } = await openHotel(Page, getService, urls, [
      guest('1', { bookInfo: {} }),
      guest('2'),
    ]);
    await vi.waitUntil(() => rooms().length);
    rooms()[0].querySelector('button')?.click();
    const label = () => element.querySelector('app-policy-button')?.textContent;
    await expect.poll(label).toContain('符合差标');

    service.removeBookInfo(service.getBookInfos()[1], true);
    service.addBookInfo(guest('3'));
    await runInZone(() => TestBed.inject(Router).navigateByUrl('/hotel-detail?hotelId=7&again'));
    await vi.waitUntil(() => api.sent(policy).length === 2);
    await vi.waitUntil(() => rooms().length);
    rooms()[0].querySelector('button')?.click();
    await expect.poll(label).toContain('不可预订');
  });
});

it.each([
  ['its own city', 'from elsewhere', '4403'],
  ['the searched city if it is opened from the list', '/hotel-list_df', '1101'],
])('the policy of a hotel is requested for %s', async (_, pageBeneath, CityCode) => {
  const [, Page, getService, urls] = products[0];
  vi.spyOn(TestBed.inject(PageHistory), 'pageBeneath').mockReturnValue(pageBeneath);
  const { api, policy } = await openHotel(Page, getService, urls, [guest('2')], { CityCode: '4403' });
  await expect.poll(() => api.sent(policy)).toMatchObject([{ CityCode }]);
});
