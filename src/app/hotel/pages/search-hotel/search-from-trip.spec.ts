import { searchFromTrip } from './search-from-trip';

const city = (Code: string, Name: string) => ({ Code, CityCode: Code, Name, CityName: Name });
const cities = [city('1101', '北京'), city(3101 as never, '上海')];
const toShanghai = { destinationCity: cities[1], myPosition: null };
const twoNights = { checkInDate: '2026-03-10', checkOutDate: '2026-03-12' };

describe('searchFromTrip', () => {
  beforeEach(() => vi.setSystemTime(new Date(2026, 2, 10, 15)));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2026.03.30', { checkInDate: '2026-03-30', checkOutDate: '2026-04-01' }],
    ['2026-03-20T00:00:00', { checkInDate: '2026-03-20', checkOutDate: '2026-03-22' }],
    ['2026.03.01', twoNights],
    ['soon', {}],
  ])('moves the stay to the start date %s', (StartDate, stay) => {
    const trip = { FromCityCode: '1101', ToCityCode: '3101', StartDate };
    expect(searchFromTrip(trip, cities, twoNights)).toEqual({ ...toShanghai, ...stay });
  });

  it.each([
    ['9999', '3101'],
    ['1101', '9999'],
  ])('changes nothing for a trip from %s to %s', (FromCityCode, ToCityCode) => {
    expect(searchFromTrip({ FromCityCode, ToCityCode, StartDate: '2026-03-20' }, cities, twoNights)).toEqual({});
  });
});
