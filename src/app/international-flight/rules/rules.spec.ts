import { places } from '@testing/flights';
import { IFilterCondition } from '../international-flight.models';
import { CABIN_CHOICES, FlightVoyageType } from '../international-search.models';
import { fareColor, feeShares } from './fares';
import { conditionFor, filterByCondition, sortRoutes } from './route-filter';
import { bagRows, ruleText, transferWarning } from './route-texts';
import { searchQuery } from './search-query';

describe('the search query', () => {
  const narita = { ...places.beijing, Code: 'NRT', AirportCityCode: 'TYO' };
  const changi = { ...places.beijing, Code: 'SIN', AirportCityCode: '' };
  const trips = [
    { id: '1', date: '2099-05-01', fromCity: narita, toCity: changi },
    { id: '2', date: '2099-05-04', fromCity: changi, toCity: narita },
  ];

  it.each([
    [FlightVoyageType.GoBack, 'NRT', 'SIN'],
    [FlightVoyageType.MultiCity, 'TYO,SIN', 'SIN,TYO'],
  ])('of voyage type %i goes from %s to %s', (voyageType, FromAirport, ToAirport) => {
    const query = searchQuery({ voyageType, trips, cabin: CABIN_CHOICES[2], cabins: CABIN_CHOICES });
    expect(query).toMatchObject({ Date: '2099-05-01,2099-05-04', FromAirport, ToAirport, Cabin: 'BUSINESS' });
  });
});

describe('the routes of a leg', () => {
  const routes = ['07:59', '08:00', '12:59', '13:00'].map((Id, at) => ({
    Id,
    isTransfer: at === 0,
    fromSegment: {
      IsStop: at === 2,
      TakeoffTime: `2099-05-01T${Id}:00`,
      TakeoffTimeStamp: at,
      AirlineName: at % 2 ? '北辰' : '云岭',
      FromAirportName: `${at}`,
    },
    toSegment: { ToAirportName: at < 3 ? '成田' : '羽田', AirlineName: '北辰' },
    minPriceFlightFare: at === 1 ? undefined : { TicketPrice: String(1100 - 100 * at), SalesPrice: at },
  }));
  const ticked = (label: string) => [{ label, isChecked: true }];

  it.each<[Partial<IFilterCondition>, string]>([
    [{ timeSpan: { lower: 8, upper: 12 } }, '08:00,12:59'],
    [{ airComponies: ticked('北辰') }, '08:00,13:00'],
    [{ fromAirports: [...ticked('1'), ...ticked('3')] }, '08:00,13:00'],
    [{ isDirectFly: true }, '08:00,13:00'],
    [{ isDirectFly: true, toAirports: ticked('成田') }, '08:00'],
  ])('are filtered by %j', (change, left) => {
    const passed = filterByCondition(routes, { ...conditionFor(routes), ...change });
    expect(passed.map(({ Id }) => Id).join()).toBe(left);
  });

  it.each([
    ['price', 'asc', ['13:00', '12:59', '07:59', '08:00']],
    ['price', 'desc', ['07:59', '12:59', '13:00', '08:00']],
    ['time', 'desc', ['13:00', '12:59', '08:00', '07:59']],
  ] as const)('sort by %s (%s), with missing values last', (by, order, ids) => {
    expect(sortRoutes(routes, by, order).map(({ Id }) => Id)).toEqual(ids);
  });
});

describe('a fare', () => {
  it.each([
    [{ IsAllowOrder: true, Message: '' }, 'success'],
    [{ IsAllowOrder: true, IsIllegal: true }, 'warning'],
    [{ IsAllowOrder: false }, 'danger'],
  ])('with the verdict %j has the colour %s', (policy, color) => expect(fareColor(policy)).toBe(color));

  it('splits a fee between the entries of one person, not of one account', () => {
    const entry = (id: string, Number: string) => ({
      id,
      passenger: { AccountId: '1' },
      credential: { Type: 2, Number },
    });
    const entries = [entry('out', 'E1'), entry('back', 'E1'), entry('guest', 'E2')];
    expect(feeShares({ out: '100', back: 100, guest: 80 }, entries)).toEqual({ out: 50, back: 50, guest: 80 });
  });

  it('shows each sentence and clause of its rules on a new line', () => {
    expect(ruleText('1.改期。 12.退票：（1）全程')).toBe('1.改期<br>12.退票：<br>（1）全程');
  });

  it('shows its baggage by pieces or by weight, and nothing if both are missing', () => {
    const Bags = [{ AllowedPieces: 2, FreeAllowedPieces: '0', FreeAllowedWeight: 23, FreeAllowedWeightUnit: 'KG' }, {}];
    expect(bagRows({ FlightFares: [{ FlightFareRules: [{ Bags }] }] })).toEqual([
      { BagInfo: '可携带件数2', freebginfo: '可免费携带重量23,重量单位KG' },
      { BagInfo: '', freebginfo: '' },
    ]);
  });
});

it.each([
  ['成田', '1', undefined],
  ['成田', 'T2', 'terminal'],
  ['羽田', 'T1', 'airport'],
])('a transfer from 成田 T1 to %s %s shows the warning: %s', (FromAirportName, FromTerminal, warning) => {
  expect(transferWarning({ ToAirportName: '成田', ToTerminal: 'T1' }, { FromAirportName, FromTerminal })).toBe(warning);
});
