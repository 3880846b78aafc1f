import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { BookingReset } from '@app/booking/booking-reset';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { FakeApi, fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { HotelType } from './hotel.models';
import { HotelService } from './hotel.service';

const LIST = 'TmcApiHotelUrl-Home-List';
const DETAIL = 'TmcApiHotelUrl-Home-Detail';
const api = () => TestBed.inject(FakeApi);

const SHANGHAI = { Code: '3101', CityCode: '3101', Name: '上海', CityName: '上海' };

function start(methods: Parameters<typeof fakeApi>[0] = {}): HotelService {
  logInAs();
  fakeApi(methods);
  return TestBed.inject(HotelService);
}

describe('HotelService', () => {
  it.each([
    ['2030-03-02T05:59+08:00', '2030-03-01', '2030-03-04'],
    ['2030-03-02T06:00+08:00', '2030-03-02', '2030-03-04'],
    ['2030-03-04T06:00+08:00', '2030-03-04', '2030-03-05'],
  ])('when the app stays open until %s, searches from %s to %s in any time zone', (now, checkInDate, checkOutDate) => {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T20:00+08:00') });
    const service = start();
    service.changeSearch({ checkOutDate: '2030-03-04' });
    vi.setSystemTime(new Date(now));
    expect(service.getSearchHotelModel()).toMatchObject({ checkInDate, checkOutDate });
  });

  it.each<[HotelType, string]>([
    ['normal', ''],
    ['agreement', 'Agreement'],
    ['specialprice', 'SpecialPrice'],
  ])('requests %s hotels with the tag "%s" and the travel application of the start link', async (hotelType, Tag) => {
    const service = start({ [LIST]: () => ({}), [DETAIL]: () => ({}) });
    AppHelper.setQueryParamers('travelFormId', 'T1');
    service.changeSearch({ hotelType });
    await firstValueFrom(service.getHotelList({}));
    await firstValueFrom(service.getHotelDetail('7'));
    const asked = { Tag, hotelType, travelformid: 'T1' };
    expect([...api().sent(LIST), ...api().sent(DETAIL)]).toMatchObject([asked, asked]);
  });

  it('clears the guests of domestic and international hotels for the next booking', () => {
    const services = [start(), TestBed.inject(InternationalHotelService)];
    services.forEach((service) => service.addBookInfo({}));
    TestBed.inject(BookingReset).announce();
    expect(services.map((service) => service.getBookInfos())).toEqual([[], []]);
  });

  it('clears the position when the city changes', () => {
    const service = start();
    service.changeSearch({ myPosition: { Lat: 40, Lng: 116, Text: '长安街' } });
    service.setSearchHotelModel(Object.assign(service.getSearchHotelModel(), { destinationCity: SHANGHAI }));
    expect(service.getSearchHotelModel().myPosition).toBeNull();
  });

  it('does not mix up the conditions of two cities when a response is late', async () => {
    const slow = later();
    const service = start({
      'TmcApiHotelUrl-Condition-Gets': ({ cityCode }: { cityCode: string }) =>
        cityCode === '1101' ? slow.promise : { Tmc: {}, Brands: [{ Id: 'east' }] },
    });
    const first = service.getConditions();
    service.setDestination(SHANGHAI);
    const second = service.getConditions();
    slow.resolve({ Tmc: {}, Brands: [{ Id: 'north' }] });
    expect(await Promise.all([first, second])).toMatchObject([
      { city: { Code: '1101' }, Brands: [{ Id: 'north' }] },
      { city: { Code: '3101' }, Brands: [{ Id: 'east' }] },
    ]);
  });
});
