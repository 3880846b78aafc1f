import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { InternationalHotelListDfPage } from '@app/international-hotel/pages/international-hotel-list/international-hotel-list.page';
import { DayModel } from '@app/shared/calendar/calendar.models';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { HotelListItemComponent } from '../../components/hotel-list-item/hotel-list-item.component';
import { HotelCityService } from '../../hotel-city.service';
import { HotelQueryModel } from '../../hotel-query.models';
import { HotelService } from '../../hotel.service';
import { HotelListDfPage } from './hotel-list-df.page';

const LIST = 'TmcApiHotelUrl-Home-List';
const LIST_ABROAD = 'TmcApiInternationalHotelUrl-Home-List';
const BEIJING = { Code: '1101', CityCode: '1101', Name: '北京', CityName: '北京' };
const SHANGHAI = { Code: '3101', CityCode: '3101', Name: '上海', CityName: '上海' };
const COMPANY = { Id: '21', GroupCompany: { Id: '20' } };
const CONDITIONS = {
  Amenities: [],
  Brands: [{ Id: '108', Name: '云栖', Tag: 'Comfort' }],
  Geos: [
    { Id: '5', Name: '黄浦区', Tag: 'District' },
    { Id: '6', Name: '总部', Tag: 'Company', Number: '21' },
  ],
};
const PICKED = { checkInDate: '2099-05-01', checkOutDate: '2099-05-03' };

function openList(Page: Type<unknown> = HotelListDfPage, { isSelf = true, company = COMPANY as object } = {}) {
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
  const days = Object.values(PICKED).map((date) => ({ date }) as DayModel);
  vi.spyOn(TestBed.inject(CalendarService), 'openCalendar').mockResolvedValue(days);
  const hotels = () => ({ HotelDayPrices: [{ Id: '7', Name: '云栖', Hotel: { Id: '7', Name: '云栖' } }] });
  const api = fakeApi({
    [LIST]: hotels,
    [LIST_ABROAD]: hotels,
    'TmcApiHotelUrl-Condition-Gets': () => CONDITIONS,
    'TmcApiHomeUrl-Tmc-GetTmc': () => company,
  });
  const { component, element } = render(Page);
  const row = () => element.querySelector('app-hotel-list-item, app-inter-hotel-list-item');
  let entries = 0;
  const comeBack = () => runInZone(() => TestBed.inject(Router).navigateByUrl(`/hotel-list?entry=${++entries}`));
  return { api, component, element, comeBack, isListed: () => vi.waitUntil(row) };
}

interface Search {
  changeSearch(fields: object): void;
  setHotelQuerySource(query: HotelQueryModel): void;
}

describe('the hotel list', () => {
  beforeEach(() => void logInAs());

  it.each<[string, Type<unknown>, string, () => Search]>([
    ['for domestic hotels', HotelListDfPage, LIST, () => TestBed.inject(HotelService)],
    [
      'for international hotels',
      InternationalHotelListDfPage,
      LIST_ABROAD,
      () => TestBed.inject(InternationalHotelService),
    ],
  ])('%s reloads when the dates change in the list or on the hotel page', async (_, Page, method, service) => {
    AppHelper.setQueryParamers('travelFormId', 'T1');
    service().setHotelQuerySource({ BeginPrice: '100', EndPrice: '200' });
    // The calendar then changes only the check-out day.
    service().changeSearch({ ...PICKED, checkOutDate: '2099-05-02', searchText: { Text: '云栖' } });
    const { api, element, comeBack, isListed } = openList(Page);
    await isListed();
    expect(api.sent(method)).toMatchObject([{ BeginPrice: '100', SearchKey: '云栖', travelformid: 'T1' }]);
    element.querySelector<HTMLElement>('app-date-city .dates')?.click();
    await expect.poll(() => api.sent(method)).toMatchObject([{}, { BeginDate: '2099-05-01', EndDate: '2099-05-03' }]);
    // The filters that were chosen for the previous days are removed.
    expect(JSON.stringify(api.sent(method)[1])).not.toMatch(/"BeginPrice":"|云栖/);
    await isListed();

    service().changeSearch({ ...PICKED, checkOutDate: '2099-05-05' });
    await comeBack();
    await expect.poll(() => api.sent(method).slice(2)).toMatchObject([{ EndDate: '2099-05-05' }]);
    await isListed();
    await comeBack();
    expect(api.sent(method)).toHaveLength(3);
  });

  it.each([
    ['only one day is picked', [{ date: '2099-05-01' }]],
    ['the same dates are picked', undefined],
  ])('does not reload when %s in the calendar', async (_, days) => {
    const service = TestBed.inject(HotelService);
    service.setHotelQuerySource({ BeginPrice: '100' });
    service.changeSearch({ ...PICKED, searchText: { Text: '云栖' } });
    const { api, element, isListed } = openList();
    if (days) vi.mocked(TestBed.inject(CalendarService).openCalendar).mockResolvedValue(days as DayModel[]);
    await isListed();
    element.querySelector<HTMLElement>('app-date-city .dates')?.click();
    await settle();
    expect(api.sent(LIST)).toHaveLength(1);
    expect([service.getHotelQueryModel(), service.getSearchHotelModel()]).toMatchObject([
      { BeginPrice: '100' },
      { searchText: { Text: '云栖' } },
    ]);
  });

  it.each([
    ['星级/价格', ['四星'], { Categories: ['4'] }, { Categories: null }],
    ['位置区域', ['行政区', '黄浦区'], { Geos: ['5'], searchGeoId: '5' }, { Geos: [], searchGeoId: '' }],
    ['位置区域', ['兴趣点', '总部'], { Geos: ['6'] }, { Geos: [] }],
    ['筛选', ['云栖'], { Brands: ['108'] }, { Brands: null }],
  ])('is filtered by the choice under %s, such as %j, until it is reset', async (tab, choices, narrowed, reset) => {
    TestBed.inject(HotelService).changeSearch({ searchText: { Text: '西湖' } });
    const { api, element, isListed } = openList();
    await isListed();
    const tap = async (text: string) => {
      const named = () => [...element.querySelectorAll<HTMLElement>('button, ion-button')];
      (await vi.waitUntil(() => named().find(({ textContent }) => textContent?.trim() === text))).click();
    };
    for (const text of [tab, ...choices, '确定']) await tap(text);
    await expect.poll(() => api.sent(LIST).slice(1)).toMatchObject([{ ...narrowed, SearchKey: '西湖' }]);
    for (const text of [tab, '重置', '确定']) await tap(text);
    await expect.poll(() => api.sent(LIST).slice(2)).toMatchObject([{ ...reset, SearchKey: '西湖' }]);
  });

  it.each([
    ['4.0', /云栖.*4\.0分.*￥368.*起.*人民路1号.*距离外滩直线距离约800米/s],
    ['3.9', /云栖\s*￥368/],
  ])('shows the details of a hotel, and its score of %s only if it is good', (Grade, text) => {
    const Variables = '{"AvgPrice":"368"}';
    const Hotel = { Name: '云栖', Grade, Category: '4', Address: '人民路1号', Distance: '800米', Variables };
    const searchHotelModel = { checkInDate: '', checkOutDate: '', searchText: { Text: '外滩' } };
    const { element } = render(HotelListItemComponent, { item: { Hotel }, searchHotelModel });
    expect(element.textContent).toMatch(text);
    expect(element.querySelector('[role=img]')?.getAttribute('aria-label')).toBe('4星');
  });

  it('for international hotels removes the keyword with the clear button, and keeps the filters', async () => {
    const service = TestBed.inject(InternationalHotelService);
    service.changeSearch({ searchText: { Text: '云栖' }, adultCount: 3 });
    service.setHotelQuerySource({ BeginPrice: '100' });
    const { api, element, isListed } = openList(InternationalHotelListDfPage);
    await isListed();
    element.querySelector<HTMLElement>('app-date-city .clear')?.click();
    const asked = { BeginPrice: '100', AdultCount: 3 };
    await expect.poll(() => api.sent(LIST_ABROAD)).toMatchObject([{ ...asked, SearchKey: '云栖' }, asked]);
    expect(api.sent(LIST_ABROAD)[1]).not.toHaveProperty('SearchKey');
  });

  it.each([
    ['a self-booker whose company offers it', true, '1', true],
    ['a self-booker whose company does not', true, '0', false],
    ['a user who books for others', false, '1', false],
  ])('offers "随心住" to %s: %s', async (_, isSelf, HotelSelfPayAmount, isTold) => {
    const { element, isListed } = openList(HotelListDfPage, { isSelf, company: { HotelSelfPayAmount } });
    await isListed();
    await settle();
    expect(!!element.querySelector('.free-book')).toBe(isTold);
  });

  it('shows hotels near the device even without an address, until the user picks the whole city', async () => {
    const service = TestBed.inject(HotelService);
    service.changeSearch({ myPosition: { Lat: '31.2', Lng: '121.5', Text: '' } });
    const { api, element, isListed } = openList();
    await isListed();
    expect(api.sent(LIST)).toMatchObject([{ Lat: '31.2', Lng: '121.5' }]);
    vi.spyOn(TestBed.inject(HotelCityService), 'onSelectCity').mockResolvedValue({ city: BEIJING, isDomestic: true });
    element.querySelector<HTMLElement>('app-date-city .city')?.click();
    await expect.poll(() => api.sent(LIST)).toMatchObject([{}, { CityCode: '1101' }]);
    expect(api.sent(LIST)[1]).not.toHaveProperty('Lat');
  });

  it('reloads when the city changes after a late location, and removes the places of the old city', async () => {
    TestBed.inject(HotelService).setHotelQuerySource({ Geos: ['5'] });
    const { api, isListed } = openList();
    await isListed();
    TestBed.inject(HotelService).setDestination(SHANGHAI);
    const [inBeijing, inShanghai] = [{ CityCode: '1101', Geos: ['5'] }, { CityCode: '3101' }];
    await expect.poll(() => api.sent(LIST)).toMatchObject([inBeijing, inShanghai]);
    expect(api.sent(LIST)[1]).not.toHaveProperty('Geos');
  });
});
