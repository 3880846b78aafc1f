import { GO_DAY, flightOn } from '@testing/flights';
import { FlightFilterCondition } from '../models/flight-filter.models';
import { FlightSegmentEntity } from '../models/flight.models';
import { barePassenger } from './flight-booking';
import { filterFlightSegmentsByConditions, filterOptionsOf } from './flight-filter';
import { offersOnSale, sortByPrice, calcLowestPrice } from './flight-list';
import { cabinRows, policyRequestData } from './flight-policy';
import { addoneday, canFollow } from './flight-times';

const flight = (number: string, more?: FlightSegmentEntity) => flightOn(GO_DAY, number, more);
const at = (time: string) => flight(time, { TakeoffTime: `${GO_DAY}T${time}:00` });
const numbers = (flights: FlightSegmentEntity[] = []) => flights.map(({ Number }) => Number);
const ticked = (...ids: (string | number)[]) => ids.map((id) => ({ id, isChecked: true }));
const condition = (fields: Partial<FlightFilterCondition>) => ({ ...FlightFilterCondition.init(), ...fields });

describe('flight list', () => {
  it('hides broken records and flights that leave in less than 45 minutes', () => {
    const broken = flight('broken', { ArrivalTime: undefined });
    const nested = { ...at('09:00'), flightSegment: { Number: 'inner' } };
    const answer = offersOnSale(
      { FlightSegments: [at('07:44'), broken, at('07:45'), nested] },
      Date.parse(`${GO_DAY}T07:00:00+08:00`),
    );
    expect(numbers(answer.FlightSegments)).toEqual(['07:45', 'inner']);
  });

  it.each([
    ['2099-01-31 09:00:00', '2099-01-31 11:30:00', ''],
    ['2099-01-31 23:30:00', '2099-02-01T01:10:00', '+1天'],
    ['2099-01-31 23:30:00', '2099-02-02 00:10:00', '+2天'],
  ])('marks a flight from %s to %s with "%s"', (TakeoffTime, ArrivalTime, tip) => {
    expect(addoneday({ TakeoffTime, ArrivalTime })).toBe(tip);
  });

  it('sorts prices as numbers and keeps the order of equal prices', () => {
    const flights = ['1000', '900', '900'].map((LowestFare, index) => flight('ABC'[index], { LowestFare }));
    expect(numbers(sortByPrice([...flights], true))).toEqual(['B', 'C', 'A']);
    expect(numbers(sortByPrice([...flights], false))).toEqual(['A', 'B', 'C']);
  });

  it('uses the price of the cheapest cabin and marks every flight with the lowest price', () => {
    const priced = calcLowestPrice([
      flight('A', { LowestFare: '500', Cabins: [{ SalesPrice: '1000' }, { SalesPrice: '900' }] }),
      flight('B'),
      flight('C', { Cabins: [] }),
      flight('D', { LowestFare: '0' }),
    ]);
    expect(priced.map((one) => `${one.LowestFare} ${one.isLowestPrice}`)).toEqual([
      '900 false',
      '800 true',
      '800 true',
      'undefined false',
    ]);
  });

  it('allows a return flight from one hour after the arrival', () => {
    expect(['10:59', '11:00'].map((time) => canFollow(at(time), flight('go')))).toEqual([false, true]);
  });
});

describe('flight filter', () => {
  it('includes a flight at the end of the time range but none after it', () => {
    const flights = ['05:59', '06:00', '09:00', '09:05'].map(at);
    const span = condition({ takeOffTimeSpan: { lower: '6', upper: '9' } });
    expect(numbers(filterFlightSegmentsByConditions(flights, span))).toEqual(['06:00', '09:00']);
  });

  it('matches any ticked value of a list, but requires a match in every list', () => {
    const flights = [
      flight('A', { Airline: 'YL' }),
      flight('B', { Airline: 'BX' }),
      flight('other airline', { Airline: 'HJ' }),
      flight('other airport', { Airline: 'YL', FromAirport: 'PKX' }),
      flight('other end', { Airline: 'YL', ToAirport: 'SHA' }),
      flight('stops', { Airline: 'YL', IsStop: true }),
    ];
    const airports = { fromAirports: ticked('PEK'), toAirports: ticked('PVG') };
    const wanted = condition({ airCompanies: ticked('YL', 'BX'), ...airports, onlyDirect: true });
    expect(numbers(filterFlightSegmentsByConditions(flights, wanted))).toEqual(['A', 'B']);
  });

  it('hides the other cabins without removing or changing the flight', () => {
    const flights = [flight('A', { Cabins: [{ Type: 1 }, { Type: 2 }] }), flight('B')];
    expect(
      filterFlightSegmentsByConditions(flights, condition({ cabins: ticked('2') })).map((one) => one.Cabins),
    ).toEqual([[{ Type: 2 }], []]);
    expect(flights[0].Cabins).toHaveLength(2);
  });

  it('offers each value once, and only the four main cabin types', () => {
    const Cabins = [
      { Type: 1, TypeName: '经济舱' },
      { Type: 8, TypeName: '经济舱' },
      { Type: 16, TypeName: '折扣公务舱' },
    ];
    const options = filterOptionsOf([flight('A', { Cabins }), flight('B', { FromAirport: 'PKX' }), flight('C')]);
    expect(options.cabins).toEqual([{ id: 1, label: '经济舱', isChecked: false }]);
    expect(options.fromAirports.map(({ id }) => id)).toEqual(['PEK', 'PKX']);
  });
});

describe('travel policy', () => {
  const withCabins = flight('A', { Cabins: [{ Id: 'Y', FlightNumber: 'A', FlightPolicy: { OrderTravelPays: '1' } }] });

  it.each([
    [undefined, 'secondary'],
    [{ IsAllowBook: true, Rules: [] }, 'success'],
    [{ IsAllowBook: true, Rules: ['too dear'] }, 'warning'],
    [{ IsAllowBook: false, Rules: [] }, 'danger'],
  ])('shows the verdict %j in the colour %s', (verdict, color) => {
    const verdicts = verdict && [{ ...verdict, Id: 'Y', FlightNo: 'A' }, { FlightNo: 'B' }];
    expect(cabinRows(withCabins, verdicts)).toMatchObject([{ color, Cabin: { Id: 'Y' }, OrderTravelPays: '1' }]);
  });

  it('matches a verdict to its cabin when one ID is a number and the other is a string', () => {
    const numbered = JSON.parse('[{ "Id": 7, "SalesPrice": "800" }]');
    expect(cabinRows(flight('A', { Cabins: numbered }), [{ Id: '7', FlightNo: 'A' }])).toMatchObject([
      { Cabin: { SalesPrice: '800' } },
    ]);
  });

  it('lists the cabins of a flight that has no verdict', () => {
    expect(cabinRows(withCabins, [{ FlightNo: 'B' }])).toMatchObject([{ color: 'secondary', Cabin: { Id: 'Y' } }]);
  });

  it('is requested once for each account, with only the required fields', () => {
    const data = policyRequestData({ FlightSegments: [withCabins] }, ['2', '1', '2']);
    expect(data.Passengers).toBe('2,1');
    expect(JSON.parse(data.Flights).FlightFares).toEqual([{ Id: 'Y', SalesPrice: '0', FlightNumber: 'A' }]);
  });
});

describe('passenger data of the first booking request', () => {
  it('leaves out the descriptions without changing the original passenger', () => {
    const passenger = { Policy: { FlightDescription: 'economy' }, FlightCabin: { Variables: { Baggage: '20' } } };
    expect(barePassenger(passenger)).toMatchObject({
      Policy: { FlightDescription: null },
      FlightCabin: { Variables: null },
    });
    expect(passenger.Policy.FlightDescription).toBe('economy');
  });
});
