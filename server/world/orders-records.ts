import { documentTypeName, masked } from './documents';
import {
  Item,
  Order,
  State,
  Traveller,
  amountOf,
  arrivedPayments,
  awaitsApproval,
  dueOf,
  isCancelled,
  isOpen,
  isPayable,
  isValid,
  keyOf,
  paidOf,
  payDeadline,
  sum,
  timeOf,
  timeText,
  totalOf,
} from './orders';

const NO_DATE = '1800-01-01T00:00:00';
const STAY_STATES: Record<number, [number, string] | undefined> = {
  [State.Issued]: [2, '预订成功'],
  [State.IssueUsed]: [3, '已离店'],
  [State.Abolishing]: [9, '取消中'],
  [State.Abolish]: [10, '已取消'],
};

export const stateNames: Record<State, string> = {
  [State.Booking]: '预订中',
  [State.Booked]: '已预订',
  [State.Issuing]: '出票中',
  [State.Issued]: '已出票',
  [State.Refunding]: '退票中',
  [State.Refunded]: '已退票',
  [State.Exchanging]: '改签中',
  [State.Exchanged]: '已改签',
  [State.ChangeTicket]: '已换开',
  [State.IssueUsed]: '已使用',
  [State.Abolishing]: '取消中',
  [State.Abolish]: '已取消',
};

export const payKindNames: Record<string, string> = { 2: '支付宝', 3: '微信', 6: '快钱快捷' };

export function orderStatus(order: Order, now: number) {
  if (isCancelled(order)) return { Status: 1, StatusName: '已取消' };
  if (order.items.every(({ state }) => state === State.Abolishing || state === State.Abolish)) {
    return { Status: 1, StatusName: '取消中' };
  }
  if (awaitsApproval(order, now)) return { Status: 3, StatusName: '等待审批' };
  if (dueOf(order, now) > 0) return { Status: 4, StatusName: '等待支付' };
  return { Status: 2, StatusName: '完成' };
}

const passengerId = (traveller: Traveller) =>
  String(parseInt(keyOf(traveller.name + traveller.documentNumber).slice(0, 7), 16));

function passengerRecord(traveller: Traveller) {
  return {
    Id: passengerId(traveller),
    Name: traveller.name,
    Mobile: traveller.mobile,
    Email: traveller.email,
    CredentialsType: traveller.documentType,
    CredentialsTypeName: documentTypeName(traveller.documentType),
    CredentialsNumber: traveller.documentNumber,
    HideCredentialsNumber: masked(traveller.documentNumber),
  };
}

export const passengersOf = ({ items }: Order) => [
  ...new Map(items.map(({ traveller }) => [passengerId(traveller), passengerRecord(traveller)])).values(),
];

export const canGiveBack = (item: Item, now: number) => isValid(item) && timeOf(item.journey.start) > now;

/** Items name their passenger by id alone. */
function itemRecord(item: Item) {
  const Passenger = { Id: passengerId(item.traveller) };
  return { Id: item.id, Key: keyOf(item.id), Status: item.state, StatusName: stateNames[item.state], Passenger };
}

function ticketRecord(item: Item, now: number) {
  const variables = {
    isShow: item.state !== State.ChangeTicket,
    ticketAmount: amountOf(item),
    insuranceAmount: item.insurance?.premium ?? 0,
    isShowRefundButton: canGiveBack(item, now),
    isShowExchangeButton: canGiveBack(item, now),
    isShowCancelButton: isOpen(item),
    isCustomApplyRefunding: item.state === State.Refunding,
    isCustomApplyExchanging: item.state === State.Exchanging,
  };
  return { ...itemRecord(item), Variables: JSON.stringify(variables) };
}

export function flightTripRecord({ id, journey, price, state }: Item) {
  const { from, to } = journey;
  return {
    Key: keyOf(`trip ${id}`),
    Status: { [State.ChangeTicket]: 2, [State.Refunded]: 3 }[state as number] ?? 1,
    FlightNumber: journey.name,
    Carrier: journey.name.slice(0, 2),
    FromCityName: from.city,
    ToCityName: to.city,
    FromAirport: from.code,
    ToAirport: to.code,
    FromAirportName: from.name,
    ToAirportName: to.name,
    FromTerminal: from.terminal,
    ToTerminal: to.terminal,
    TakeoffTime: journey.start,
    ArrivalTime: journey.end,
    CabinName: journey.grade,
    TicketPrice: price,
  };
}

function flightTicketRecord(item: Item, now: number) {
  return { ...ticketRecord(item, now), TicketType: item.isGp ? 3 : 1, OrderFlightTrips: [flightTripRecord(item)] };
}

function trainTicketRecord(item: Item, now: number) {
  const { name, from, to, start, end, grade } = item.journey;
  const trip = { Key: keyOf(`trip ${item.id}`), TrainCode: name, TrainNo: name, StartTime: start, ArrivalTime: end };
  const OrderTrainTrips = [{ ...trip, FromStationName: from.name, ToStationName: to.name, SeatTypeName: grade }];
  return { ...ticketRecord(item, now), Supplier: 1, BookType: 2, OrderTrainTrips };
}

function stayAction(item: Item, now: number) {
  if (item.state === State.Abolishing) return { isBtn: '0', btnValue: '取消中' };
  if (!isOpen(item) && !canGiveBack(item, now)) return { isBtn: 0 };
  if (item.smsCheck === 'due') return { isBtn: 1, btnValue: '获取短信验证码' };
  if (item.smsCheck === 'sent') return { isBtn: 1, btnValue: '短信验证码校验' };
  return { isBtn: 1, btnValue: '取消订单', SMSCodeVerifyResultDesc: item.smsCheck && '短信验证已通过' };
}

function stayRecord(item: Item, now: number) {
  const { name, from, start, end, grade } = item.journey;
  const [Status, StatusName] = STAY_STATES[item.state] ?? [1, '预订中'];
  return {
    ...itemRecord(item),
    Status,
    StatusName,
    HotelName: name,
    CityName: from.city,
    Address: from.name,
    RoomName: grade,
    BeginDate: start,
    EndDate: end,
    PaymentType: 1,
    ConfirmNumber: isValid(item) || item.state === State.IssueUsed ? `H${item.id.slice(-7)}` : '',
    Variables: JSON.stringify(stayAction(item, now)),
  };
}

function rideRecord(item: Item) {
  const { from, to } = item.journey;
  return { ...itemRecord(item), StatusName: '行程结束', ActualFromAddress: from.name, ActualToAddress: to.name };
}

function insuranceRecords(order: Order, item: Item) {
  if (!item.insurance || item.state === State.ChangeTicket) return [];
  const Status = { [State.Abolish]: 8, [State.Refunded]: 6 }[item.state as number] ?? (isOpen(item) ? 1 : 2);
  const keys = { Key: keyOf(`insurance ${item.id}`), AdditionKey: keyOf(`trip ${item.id}`), TravelKey: keyOf(item.id) };
  return [
    { ...keys, Status, TravelPayType: order.payType, Name: item.insurance.name, Premium: item.insurance.premium },
  ];
}

function pricedLines({ product }: Order, item: Item) {
  const tag = product === 'Flight' || product === 'Train' ? `${product}Ticket` : product;
  const Key = keyOf(item.id);
  const lines = [
    {
      Key,
      Tag: tag,
      Name: { Flight: '机票', Train: '火车票', Hotel: '房费', Car: '车费' }[product],
      Amount: item.price,
    },
    { Key, Tag: `${tag}Tax`, Name: '机建燃油', Amount: item.tax ?? 0 },
    { Key, Tag: `${tag}OnlineFee`, Name: '服务费', Amount: item.fee ?? 0 },
    { Key: keyOf(`insurance ${item.id}`), Tag: 'Insurance', Name: '保险', Amount: item.insurance?.premium ?? 0 },
  ];
  const givenBack = sum([amountOf(item), ...lines.map(({ Amount }) => -Amount)]);
  const [phase, Name] = item.state === State.Refunded ? ['Refund', '退票'] : ['Exchange', '改签抵扣'];
  return [...lines, { Key, Tag: tag + phase, Name, Amount: givenBack }].filter(({ Amount }) => Amount);
}

/** An order as the server sends it, in the list and as a detail. */
export function orderRecord(order: Order, now: number) {
  const { Status, StatusName } = orderStatus(order, now);
  const itemsOf = (product: string) => (order.product === product ? order.items : []);
  const deadline = payDeadline(order);
  return {
    Id: order.id,
    Type: order.product,
    Status,
    StatusName,
    Channel: order.channel,
    InsertTime: timeText(order.placedAt),
    HoldTime: Number.isFinite(deadline) ? timeText(deadline) : NO_DATE,
    TotalAmount: totalOf(order),
    PayAmount: paidOf(order, now),
    TravelPayType: order.payType,
    Variables: JSON.stringify({ TravelPayType: order.payType, TravelType: 1, isPay: isPayable(order, now) }),
    OrderPassengers: passengersOf(order),
    OrderFlightTickets: itemsOf('Flight').map((item) => flightTicketRecord(item, now)),
    OrderTrainTickets: itemsOf('Train').map((item) => trainTicketRecord(item, now)),
    OrderHotels: itemsOf('Hotel').map((item) => stayRecord(item, now)),
    OrderCars: itemsOf('Car').map(rideRecord),
    OrderInsurances: order.items.flatMap((item) => insuranceRecords(order, item)),
    OrderItems: order.items.flatMap((item) => pricedLines(order, item)),
    OrderPays: arrivedPayments(order, now).map(({ kind, amount }) => ({
      Status: 1,
      Name: payKindNames[kind],
      Amount: amount,
    })),
    OrderNumbers: Object.entries(order.outNumbers).map(([Name, Number]) => ({ Tag: 'TmcOutNumber', Name, Number })),
  };
}

export function tripRecord(order: Order, item: Item) {
  const { journey, traveller } = item;
  return {
    Type: order.product,
    OrderId: order.id,
    Status: (order.product === 'Hotel' && STAY_STATES[item.state]?.[1]) || stateNames[item.state],
    Name: journey.name,
    StartTime: journey.start,
    EndTime: journey.end,
    FromName: journey.from.name,
    ToName: journey.to.name,
    FromCityName: journey.from.city,
    ToCityName: journey.to.city,
    Key: keyOf(item.id),
    AdditionKey: keyOf(`trip ${item.id}`),
    Passenger: { Id: passengerId(traveller), Name: traveller.name },
    HideCredentialsNumber: masked(traveller.documentNumber),
    InsuranceProducts: [],
    OrderInsurances: insuranceRecords(order, item),
    IsInternational: false,
    Variables: JSON.stringify({ IsCustomApplyRefund: item.state === State.Refunding }),
  };
}

export function taskTitle({ product, items: [{ traveller, journey }] }: Order): string {
  const what = product === 'Hotel' ? journey.name : `${journey.from.city}—${journey.to.city} ${journey.name}`;
  return `${traveller.name} ${journey.start.slice(0, 10)} ${what}`;
}

function taskStatus(order: Order, now: number): [number, string] {
  if (awaitsApproval(order, now)) return [2, '待审批'];
  if (!order.approval || order.approval.decidedAt > now) return [5, '已关闭'];
  return order.approval.isPassed ? [3, '已通过'] : [4, '已拒绝'];
}

export function taskRecord(order: Order, now: number, origin: string) {
  const [Status, StatusName] = taskStatus(order, now);
  const decidedAt = order.approval?.decidedAt ?? Infinity;
  return {
    Id: `9${order.id}`,
    Name: taskTitle(order),
    Status,
    StatusName,
    Account: { Id: order.approval?.approverId, RealName: order.approval?.approverName },
    InsertTime: timeText(order.placedAt),
    HandleTime: decidedAt <= now ? timeText(decidedAt) : '0001-01-01T00:00:00',
    ExpiredTime: NO_DATE,
    HandleUrl: `${origin}/approval/${order.id}`,
    Variables: JSON.stringify({ OrderId: order.id }),
  };
}
