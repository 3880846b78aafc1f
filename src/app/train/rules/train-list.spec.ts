import { TrainEntity, TrainFilterCondition } from '../train.models';
import { exchangeDays } from './exchange-days';
import { nextRows } from './next-rows';
import { filterTrains, initTrainTypes, isFiltered, sortTrains } from './train-list';
import { asListed } from './train-offers';

const train = (TrainCode: string, time: string, prices: (number | string)[], more: TrainEntity = {}) =>
  asListed({
    TrainCode,
    StartTime: `2030-03-05T${time}:00`,
    Seats: prices.map((SalesPrice) => ({ SalesPrice, Count: '1' })),
    ...more,
  });

const trains = [
  train('G1', '05:59', ['553', '93'], { TrainType: 1, TrainTypeName: '高铁', FromStationCode: 'VNP' }),
  train('C2', '06:00', [100], { TrainType: 1, TrainTypeName: '城际' }),
  train('1461', '18:00', [], { TrainType: 2, TrainTypeName: '普快', ToStationCode: 'SHH' }),
  train('K4', '18:01', [93], { TrainType: 3, TrainTypeName: '快速' }),
];
const codes = (list: TrainEntity[]) => list.map(({ TrainCode }) => TrainCode).join();
const ticked = (id: string) => [{ id, label: '' }];

describe('the train list', () => {
  it.each<[Partial<TrainFilterCondition>, string]>([
    [{ departureTimeSpan: { lower: 6, upper: 18 } }, 'C2,1461'],
    [{ trainTypes: ticked('1') }, 'G1,C2'],
    [{ departureStations: ticked('VNP') }, 'G1'],
    [{ arrivalStations: ticked('SHH') }, '1461'],
    [{ isOnlyHasSeat: true }, 'G1,C2,K4'],
  ])('is filtered by %j', (fields, passing) => {
    const condition = { ...TrainFilterCondition.init(), ...fields };
    expect([isFiltered(condition), codes(filterTrains(trains, condition))]).toEqual([true, passing]);
  });

  it.each([
    ['price', true, '1461,G1,K4,C2'],
    ['price', false, 'C2,G1,K4,1461'],
    ['time', false, 'K4,1461,C2,G1'],
  ] as const)('is sorted by %s (ascending: %s), and keeps the order of equal trains', (by, isRising, order) => {
    expect(codes(sortTrains(trains, by, isRising))).toBe(order);
  });

  it.each([
    [6, [6]],
    [7, [6, 7]],
    [16, [6, 15, 16]],
    [30, [6, 15, 30]],
  ])('loads all %i trains in steps', (count, steps) => {
    const all = Array.from({ length: count }, (_, place) => place);
    const [shown, lengths]: number[][] = [[], []];
    for (let hasMore = true; hasMore;) {
      const page = nextRows(all, shown.length, 6, 15);
      shown.push(...page.items);
      lengths.push(shown.length);
      hasMore = !!page.hasMore;
    }
    expect([shown, lengths]).toEqual([all, steps]);
  });

  it.each([
    ['1', '+1天'],
    [2, '+2天'],
    ['0', ''],
  ])('shows that a train arrives %s days later', (ArriveDays, tip) => {
    expect(asListed({ ArriveDays }).AddOneDayTip).toBe(tip);
  });

  it('labels each train type with the letter of its first train', () => {
    expect(initTrainTypes(trains).map(({ label }) => label)).toEqual(['G-高铁', '普快', 'K-快速']);
  });

  it.each([
    [true, '2030-03-04T23:59+08:00', { endDate: '2030-03-05', isFixed: false }],
    [true, '2030-03-05T00:00+08:00', { endDate: '2030-03-05', isFixed: true }],
    [false, '2030-03-05T00:00+08:00', { endDate: '', isFixed: false }],
  ])('limits the days of a ticket change (range change: %s) at %s', (IsRangeExchange, now, limit) => {
    vi.spyOn(Date, 'now').mockReturnValue(Date.parse(now));
    const ticket = { Id: 't', OrderTrainTrips: [{ StartTime: '2030-03-05T08:00:00' }] };
    expect(exchangeDays({ IsRangeExchange }, [{ exchangeInfo: { ticket } }])).toMatchObject(limit);
  });
});
