import { places } from '@testing/flights';
import { InternationalFlightSegment } from '../../international-flight.models';
import { FlightVoyageType } from '../../international-search.models';
import { getOneWay, summaryOf } from './trip-summary';

const { OneWay, GoBack, MultiCity } = FlightVoyageType;
const cityIn = (CountryCode: string) => ({ ...places.beijing, CountryCode });

it.each([
  [OneWay, 'JP', 'CN', true],
  [GoBack, 'CN', 'JP', false],
  [MultiCity, 'CN', 'KR', true],
  [MultiCity, 'CN', 'CN', false],
  [MultiCity, 'HK', 'KR', false],
])('a voyage of type %i that starts in %s and ends in %s warns of visas: %s', (voyageType, start, end, warns) => {
  const trips = [
    { id: '1', date: '', fromCity: cityIn(start), toCity: cityIn('SG') },
    { id: '2', date: '', fromCity: cityIn('SG'), toCity: cityIn(end) },
  ];
  expect(getOneWay({ voyageType, trips })).toBe(warns);
});

const landed = { ToCityName: '东京', ToAirport: 'HND', ToAirportName: '羽田' };
const leaving = (FromAirport: string, FromAirportName: string) => ({
  FromCityName: '东京',
  FromAirport,
  FromAirportName,
});

it.each<[string, InternationalFlightSegment[], string[]]>([
  ['no change', [landed], []],
  ['a change of planes', [landed, leaving('HND', '羽田')], ['东京  HND  羽田']],
  ['a change of airports', [landed, leaving('NRT', '成田')], ['东京 HND 羽田   |   东京 NRT 成田']],
])('the summary shows %s from the flights of the route itself', (_, transferSegments, changes) => {
  const FlightSegments = [landed, leaving('KIX', '关西'), ...transferSegments];
  const bookInfo = { id: '', flightRoute: { Id: 'A', transferSegments, FlightSegments } };
  expect(summaryOf({ id: '', date: '', bookInfo }).changes).toEqual(changes);
});

it('the summary shows when and where the first flight departs and the last one arrives', () => {
  const fromSegment = {
    TakeoffTime: '2099-05-01T23:10:00',
    ArrivalTime: '2099-05-02T01:00:00',
    ...{ FromAirport: 'PEK', FromAirportName: '首都', FromTerminal: 'T3' },
    ...{ ToAirport: 'ICN', ToAirportName: '仁川', ToTerminal: 'T1' },
  };
  const toSegment = {
    TakeoffTime: '2099-05-02T03:00:00',
    ArrivalTime: '2099-05-02T07:20:00',
    ...{ FromAirport: 'GMP', FromAirportName: '金浦', FromTerminal: 'T4' },
    ...{ ToAirport: 'NRT', ToAirportName: '成田', ToTerminal: 'T2' },
  };
  const bookInfo = { id: '', flightRoute: { Id: 'A', Duration: 430, addDays: 1 }, fromSegment, toSegment };
  expect(summaryOf({ id: '', date: '', bookInfo })).toMatchObject({
    heading: '05-01',
    takeoff: '23:10',
    from: 'PEK 首都 T3',
    arrival: '07:20',
    dayShift: '+1',
    to: 'NRT成田 T2',
    flyTime: '7H10M',
  });
});
