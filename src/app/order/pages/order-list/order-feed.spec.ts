import { TestBed } from '@angular/core/testing';
import { fakeApi, later, refusal } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { OrderModel } from '../../models/order-request.models';
import { OrderFeed } from './order-feed';

const ORDERS = 'TmcApiOrderUrl-Order-List';
const TRIPS = 'TmcApiOrderUrl-Travel-List';
const rows = (first: number, count: number) =>
  Array.from({ length: count }, (_, at) => ({ Id: first + at, InsertTime: `time of ${first + at}` }));

describe('OrderFeed', () => {
  let feed: OrderFeed;
  beforeEach(() => {
    logInAs();
    feed = TestBed.runInInjectionContext(() => new OrderFeed());
  });

  it.each([
    { condition: {}, EndDate: 'time of 20' },
    { condition: { toDate: '2026-03-01' }, EndDate: '2026-03-01' },
  ])('loads the next orders up to $EndDate without duplicates', async ({ condition, EndDate }) => {
    const api = fakeApi({
      [ORDERS]: ({ PageIndex }: OrderModel) =>
        PageIndex ? { Orders: rows(20, 3) } : { Orders: rows(1, 20), DataCount: 22 },
    });
    await feed.showOrders(condition);
    await feed.orders.loadMore();

    expect(api.sent(ORDERS)[1]).toMatchObject({ PageIndex: 1, PageSize: 20, Type: 'Flight', EndDate });
    expect([feed.orders.items.length, feed.dataCount, feed.orders.hasMore]).toEqual([22, 22, false]);
  });

  it('sends a search in the format that the server expects', async () => {
    const api = fakeApi({ [ORDERS]: () => ({}) });
    await feed.showOrders({
      passengerName: '林',
      fromDate: '2026-03-01',
      toDate: '',
      orderNumber: '88',
      fromCityName: '北京',
      toCityName: '上海',
      orderStatus: '',
    });

    const [query] = api.sent(ORDERS);
    expect(query).toMatchObject({
      Passenger: '林',
      Orders: [{ OrderPassengers: [{ Name: '林' }] }],
      Id: '88',
      OrderTrips: [{ FromName: '北京', ToName: '上海' }],
      StartDate: '2026-03-01',
      Status: '',
    });
    expect(query).not.toHaveProperty('EndDate');
  });

  it('loads trips from page 1, with the last ids of the previous page, until a page has fewer than ten', async () => {
    const api = fakeApi({
      [TRIPS]: ({ PageIndex }: OrderModel) => ({ Trips: rows(1, PageIndex === 1 ? 12 : 9), LastFlightId: '12' }),
    });
    await feed.showMyTrips();
    await feed.myTrips.loadMore();

    expect(api.sent(TRIPS)).toMatchObject([
      { PageIndex: 1, Type: 'Flight' },
      { PageIndex: 2, LastFlightId: '12' },
    ]);
    expect([feed.myTrips.items.length, feed.myTrips.hasMore]).toEqual([21, false]);
  });

  it('reloads all loaded pages of orders and trips with the same requests', async () => {
    const answer = ({ PageIndex }: OrderModel) => ({
      Orders: rows(1 + 20 * Number(PageIndex), 20),
      Trips: rows(1, 12),
      LastFlightId: `${PageIndex}`,
    });
    const api = fakeApi({ [ORDERS]: answer, [TRIPS]: answer });
    await feed.showOrders({ passengerName: '林' });
    await feed.orders.loadMore();
    await feed.renew();
    await feed.showMyTrips();
    await feed.myTrips.loadMore();
    await feed.renew();

    for (const method of [ORDERS, TRIPS]) {
      const asked = api.sent(method);
      expect(asked).toHaveLength(4);
      expect(asked.slice(2)).toEqual(asked.slice(0, 2));
    }
    expect([feed.orders.items.length, feed.myTrips.items.length]).toEqual([40, 24]);
  });

  it('ignores a late answer for the previous tab', async () => {
    const flights = later();
    fakeApi({
      [ORDERS]: ({ Type }: OrderModel) => (Type === 'Hotel' ? { Orders: rows(1, 2), DataCount: 2 } : flights.promise),
    });
    const first = feed.showOrders();
    feed.reset('Hotel');
    await feed.showOrders();
    flights.resolve({ Orders: rows(1, 20), DataCount: 57 });
    await first;

    expect([feed.orders.items.length, feed.dataCount]).toEqual([2, 2]);
  });

  it('shows the error if the server refuses the request, not "no orders"', async () => {
    fakeApi({ [ORDERS]: () => refusal('系统繁忙') });
    await feed.showOrders();

    expect([feed.orders.isEmpty, feed.orders.failure]).toEqual([false, '系统繁忙']);
  });
});
