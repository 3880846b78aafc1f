import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { isFlightNumber, statusOf, statusQueryOf, viewOf } from './flight-status';

const city = (CityName: string) => ({ CityName }) as TrafficlineEntity;
const search = { Date: '2099-03-12', fromCity: city('北京首都'), toCity: city('上海') };

describe('flight status', () => {
  it('recognises valid flight numbers', () => {
    const good = ['ca1234', '3U8888', 'C1234', '12345'];
    expect([...good, 'CA12', 'CA12345', 'CAA123', 'CA 123', ' CA1234'].filter(isFlightNumber)).toEqual(good);
  });

  it.each([
    ['2099-03-12T08:05:00', '08:05', '08:05'],
    ['2099-03-12T00:00:00', '00:00', ''],
    ['0001-01-01T00:00:00', '', ''],
    [undefined, '', ''],
  ])('shows the time %s as planned "%s" and estimated "%s"', (time, planned, estimated) => {
    expect(viewOf({ PlanTakeoffTime: time, EstimateTakeoffTime: time }).takeoff).toMatchObject({ planned, estimated });
  });

  it('shows the departure times and the arrival times separately', () => {
    const at = (time: string) => `2099-03-12T${time}:00`;
    const { takeoff, arrival } = viewOf({
      PlanTakeoffTime: at('08:00'),
      EstimateTakeoffTime: at('08:30'),
      RealTakeoffTime: at('08:40'),
      PlanArrivalTime: at('10:00'),
      EstimateArrivalTime: at('10:20'),
      RealArrivalTime: at('10:25'),
    });
    expect(takeoff).toMatchObject({ planned: '08:00', estimated: '08:30', real: '08:40' });
    expect(arrival).toMatchObject({ planned: '10:00', estimated: '10:20', real: '10:25' });
  });

  it.each([0, '0', '0.0', ''])('hides an aircraft age and an average delay of %j', (none) => {
    const shown = { planeAge: undefined, averageDelay: undefined };
    expect(viewOf({ PlaneAge: none, AverageDelay: none })).toMatchObject(shown);
  });

  it.each([
    ['到达', '12', 12],
    ['起飞', -5, 0],
    ['延误', 12, 0],
  ])('for the status %s and %s minutes, shows an arrival %i minutes early', (StatusName, Minute, early) =>
    expect(viewOf({ StatusName, Minute }).minutesEarly).toBe(early),
  );

  it.each([
    [{ flightNo: 'A1' }, search, { Date: '2099-03-12', FlightNumber: 'A1', distinguish: '北京首都,上海' }],
    [{ flightNo: 'A1' }, { Date: '2099-03-12' }, undefined],
    [{ flightNum: 'A1' }, {}, undefined],
    [
      { flightNoN: 'A2', Date: '2099-03-11', startTime: '00:00', endTime: '02:00' },
      search,
      { Date: '2099-03-11', FlightNumber: 'A2', startDate: '00:00', enDate: '02:00' },
    ],
    [
      { Date: 'D', FlightNumber: 'A3', distinguish: 'a,b' },
      search,
      { Date: 'D', FlightNumber: 'A3', distinguish: 'a,b' },
    ],
  ])('chooses the request for %j', (query, model, expected) => expect(statusQueryOf(query, model)).toEqual(expected));

  it('does not list the last record as a leg in a search by route names', () => {
    const [one, two] = ['A', 'B'].map((FromAirport) => viewOf({ FromAirport }));
    expect(statusOf([one, two], true)).toEqual({ banner: two, legs: [one], flightDynamicPro: two });
    expect(statusOf([one, two], false)).toEqual({ banner: two, legs: [one, two], flightDynamicPro: one });
    expect(statusOf([one], true)?.legs).toEqual([one]);
  });
});
