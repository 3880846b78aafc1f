import { Methods, method } from '../protocol';
import { Item, Order, awaitsApproval, isOwnMoney, timeText } from '../world/orders';
import { comingTrips, orderOf, ordersOf } from '../world/orders-book';
import { orderRecord, taskRecord, tripRecord } from '../world/orders-records';
import { orderStatus, stateNames } from '../world/orders-states';
import { PageQuery, addressOf, pageOf } from './lists';

interface OrderQuery extends PageQuery {
  Type?: string;
  Id?: string;
  Status?: string | number;
  orderFlightTicketStatusType?: string;
  Passenger?: string;
  StartDate?: string;
  EndDate?: string;
  OrderTrips?: { FromName?: string; ToName?: string }[];
}

interface TripQuery extends OrderQuery {
  LastTime?: string;
  LastFlightId?: string;
  LastHotelId?: string;
  LastTrainId?: string;
}

const ticketStatusChoices = Object.entries(stateNames).map(([Value, Text]) => ({ Value, Text }));

const holds = (text: string, word?: string) => text.includes(String(word ?? '').trim());

function fits(query: OrderQuery, order: Order, { traveller, journey }: Item, time: string): boolean {
  // If the end date has a time of day, it only repeats where the last page ended. The page index says that already.
  const lastDay = query.EndDate?.length === 10 ? query.EndDate : '9999';
  return (
    (!query.Type || query.Type === order.product) &&
    holds(order.id, query.Id) &&
    holds(traveller.name, query.Passenger) &&
    holds(journey.from.city, query.OrderTrips?.[0]?.FromName) &&
    holds(journey.to.city, query.OrderTrips?.[0]?.ToName) &&
    time >= (query.StartDate ?? '') &&
    time.slice(0, 10) <= lastDay
  );
}

function hasStatus(
  order: Order,
  { Status, orderFlightTicketStatusType: ticketState }: OrderQuery,
  now: number,
): boolean {
  return (
    (!Status || Number(Status) === orderStatus(order, now).Status) &&
    (!ticketState || order.product !== 'Flight' || order.items.some(({ state }) => state === Number(ticketState)))
  );
}

/** Trips may start at the same time; the ids tell which of them were sent. */
function afterMarkers<Trip extends { item: Item }>(trips: Trip[], query: TripQuery): Trip[] {
  const { LastTime = '', LastFlightId, LastHotelId, LastTrainId } = query;
  const isSent = ({ id, journey: { start } }: Item) =>
    start < LastTime || (start === LastTime && [LastFlightId, LastHotelId, LastTrainId].includes(id));
  return trips.slice(trips.map(({ item }) => isSent(item)).lastIndexOf(true) + 1);
}

export const orderMethods: Methods = {
  'TmcApiOrderUrl-Order-List': method<OrderQuery>(({ world, session, data }) => {
    const now = world.now().getTime();
    const found = ordersOf(world, session)
      .filter((order) => order.items.some((item) => fits(data, order, item, timeText(order.placedAt))))
      .filter((order) => hasStatus(order, data, now));
    return {
      Orders: pageOf(found, data).map((order) => orderRecord(order, now)),
      DataCount: found.length,
      OrderFlightTicketStatusTypes: ticketStatusChoices,
    };
  }),

  'TmcApiOrderUrl-Order-Detail': method<{ Id: string }>(({ world, session, data, origin }) => {
    const [order, now] = [orderOf(world, session, data.Id), world.now().getTime()];
    const { OrderPassengers, ...Order } = orderRecord(order, now);
    const tasks = order.approval ? [taskRecord(order, now, origin)] : [];
    return {
      Order,
      OrderPassengers,
      Tasks: awaitsApproval(order, now) ? tasks : [],
      Histories: tasks,
      TravelType: '因公',
      TravelPayType: isOwnMoney(order) ? '个付' : '公付',
    };
  }),

  'TmcApiOrderUrl-Travel-List': method<TripQuery>(({ world, session, data, origin, fields }) => {
    const found = comingTrips(world, session).filter(({ order, item }) => fits(data, order, item, item.journey.start));
    const PageIndex = Math.max(0, (data.PageIndex ?? 1) - 1);
    const page = pageOf(!PageIndex && data.LastTime ? afterMarkers(found, data) : found, { ...data, PageIndex });
    const lastOf = (product: string) => page.filter(({ order }) => order.product === product).at(-1)?.item.id;
    const insuranceTerms = addressOf('/trip-cover.html', { origin, fields });
    return {
      Trips: page.map(({ order, item }) => tripRecord(order, item, world.now().getTime(), insuranceTerms)),
      DataCount: found.length,
      LastFlightId: lastOf('Flight'),
      LastHotelId: lastOf('Hotel'),
      LastTrainId: lastOf('Train'),
      LastTime: page.at(-1)?.item.journey.start,
    };
  }),
};
