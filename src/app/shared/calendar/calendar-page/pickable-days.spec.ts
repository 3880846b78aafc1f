import { FlightHotelTrainType as Product } from '../../product-type';
import { CalendarOptions, TripType } from '../calendar.models';
import { earlierMonthCount, pickableDays } from './pickable-days';

describe('selectable calendar days', () => {
  beforeEach(() => vi.setSystemTime('2020-05-15T12:00'));

  it.each<[CalendarOptions, string?, string?]>([
    [{ forType: Product.Flight, isCanSelectYesterday: true, endDate: '2020-05-20' }, '2020-05-15'],
    [{ forType: Product.Hotel, isCanSelectYesterday: true }, '2020-05-14'],
    [{ forType: Product.HotelInternational, isCanSelectYesterday: true }, '2020-05-14'],
    [{ forType: Product.Train }, '2020-05-15', '2020-06-14'],
    [{ forType: Product.Train, endDate: '2020-05-20T08:00:00' }, '2020-05-15', '2020-05-20'],
    [{ forType: Product.Train, tripType: TripType.returnTrip, endDate: '2020-05-20' }, '2020-05-15', '2020-06-14'],
    [{ tripType: TripType.returnTrip, goArrivalTime: '2020-05-10 23:50' }, '2020-05-10'],
    [{ forType: Product.InternationalFlight, goArrivalTime: '2020/6/1' }, '2020-06-01'],
    [{ forType: Product.Train, isEnableSelectAllDate: true }],
  ])('returns the first and last selectable day for %j', (options, from = undefined, until = undefined) =>
    expect(pickableDays(options)).toEqual({ from, until }),
  );

  it.each([
    ['2020-05', 1],
    ['2020-08', 3],
  ])('counts the months to load before %s to reach one that has begun', (month, count) =>
    expect(earlierMonthCount(month)).toBe(count),
  );
});
