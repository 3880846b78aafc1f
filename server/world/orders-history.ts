import { CLIENT_COMPANY_ID } from './accounts';
import { PayType, findCompany } from './companies';
import { Flight, flightsOn, lowestFare } from './flights';
import {
  DAY,
  HOUR,
  Journey,
  MINUTE,
  Order,
  Product,
  Purchase,
  State,
  Traveller,
  advance,
  newOrder,
  openPayment,
  timeOf,
  timeText,
  totalOf,
} from './orders';
import { Chance, seeded } from './seeded';
import { Staff } from './staff';
import { stationPlace } from './stations';
import { World } from './world';

const routes = [
  ['BJS', 'SHA'],
  ['SHA', 'SZX'],
  ['CAN', 'BJS'],
  ['BJS', 'CTU'],
  ['HGH', 'CAN'],
];
const trains = [
  ['G13', 'VNP', 'AOH', 275, 662],
  ['G7311', 'AOH', 'HGH', 55, 73],
  ['G6503', 'IZQ', 'IOQ', 35, 74.5],
] as const;
const hotels = [
  ['上海', '上海云栖江畔酒店', '黄浦区临江路18号'],
  ['北京', '北京槐序雅居酒店', '朝阳区望云街6号'],
  ['深圳', '深圳听潮商务酒店', '南山区海岚大道210号'],
];
const addresses = ['青岚科技大厦', '首都国际机场T3航站楼', '北京南站', '望云国际会议中心'];

export function travellerOf(staff: Staff): Traveller {
  const { accountId, name, mobile, email, costCenter, department } = staff;
  const { Type: documentType = 1, Number: documentNumber = '' } = staff.credentials.at(0) ?? {};
  const allocation = {
    ExpenseType: '差旅费',
    CostCenterCode: costCenter.Code,
    CostCenterName: costCenter.Name,
    OrganizationCode: department.Code,
    OrganizationName: department.Name,
  };
  return { accountId, name, mobile, email, documentType, documentNumber, allocation };
}

export function journeyOf(flight: Flight, grade = '经济舱'): Journey {
  const { from, to } = flight;
  return {
    name: flight.number,
    from: { city: from.CityName, name: from.Name, code: from.Code, terminal: flight.fromTerminal },
    to: { city: to.CityName, name: to.Name, code: to.Code, terminal: flight.toTerminal },
    start: flight.takeoff,
    end: flight.arrival,
    grade,
    plane: flight.plane.code,
    sharedWith: flight.sharedWith,
    stop: flight.stop,
  };
}

export const later = (time: string, by: number) => timeText(timeOf(time) + by);

export const offers: Record<Product, (date: string, chance: Chance) => Omit<Purchase, 'traveller'>> = {
  Flight(date, chance) {
    const [from, to] = chance.pick(routes);
    const flight = chance.pick(flightsOn(date, from, to));
    const insurance = chance.chance(0.3) ? { name: '航空意外险', premium: 30 } : undefined;
    return { journey: journeyOf(flight), price: lowestFare(flight).price, tax: flight.tax, fee: 10, insurance };
  },
  Train(date, chance) {
    const [name, from, to, minutes, price] = chance.pick(trains);
    const start = `${date}T${chance.between(10, 17)}:${chance.between(10, 59)}:00`;
    const ends = { from: stationPlace(from), to: stationPlace(to) };
    return { journey: { name, ...ends, start, end: later(start, minutes * MINUTE), grade: '二等座' }, price, fee: 5 };
  },
  Hotel(date, chance) {
    const [city, name, address] = chance.pick(hotels);
    const [start, nights, place] = [`${date}T00:00:00`, chance.between(1, 3), { city, name: address }];
    const journey = { name, from: place, to: place, start, end: later(start, nights * DAY), grade: '高级大床房' };
    return { journey, price: nights * chance.between(328, 588) };
  },
  Car(date, chance) {
    const start = `${date}T${chance.between(10, 20)}:15:00`;
    const ends = {
      from: { city: '北京', name: addresses[0] },
      to: { city: '北京', name: chance.pick(addresses.slice(1)) },
    };
    return {
      journey: { name: '舒适型', ...ends, start, end: later(start, HOUR) },
      price: chance.between(480, 1600) / 10,
    };
  },
};

type Twist =
  'unpaid' | 'paid' | 'waiting' | 'approved' | 'rejected' | 'cancelled' | 'refunded' | 'changed' | 'gp' | 'sms';

/** Product, days from today until the journey, and what is special about it. The newest order first. */
type Story = [Product, number, Twist?];

// prettier-ignore
const stories: Story[] = [
  ['Flight', 9, 'unpaid'], ['Flight', 12, 'waiting'], ['Flight', 2], ['Flight', 6, 'gp'], ['Flight', 15, 'changed'],
  ['Hotel', 9, 'unpaid'], ['Hotel', 2], ['Hotel', 6, 'sms'], ['Hotel', 12, 'waiting'],
  ['Train', 11, 'unpaid'], ['Train', 4], ['Car', -1],
  ['Flight', -3, 'paid'], ['Flight', -8, 'refunded'], ['Flight', -12, 'cancelled'], ['Flight', -17, 'approved'],
  ['Flight', -25, 'rejected'], ['Hotel', -17], ['Hotel', -30, 'cancelled'], ['Train', -14, 'paid'],
  ['Train', -21, 'refunded'], ['Train', -33, 'cancelled'], ['Car', -17], ['Car', -26], ['Train', 1],
];

interface Cast {
  owner: Staff;
  traveller: Staff;
  approver: Staff;
}

function applyTwist(order: Order, twist: Twist | undefined, approver: Staff): void {
  const [item] = order.items;
  const decision = { approverId: approver.accountId, approverName: approver.name };
  if (twist === 'waiting') order.approval = { ...decision, isPassed: true, decidedAt: Infinity };
  if (twist === 'approved' || twist === 'rejected') {
    order.approval = { ...decision, isPassed: twist === 'approved', decidedAt: order.placedAt + 25 * MINUTE };
  }
  if (twist === 'unpaid') Object.assign(order, { payType: PayType.Person, payWithin: DAY });
  if (twist === 'paid') {
    order.payType = PayType.Person;
    openPayment(order, '3', totalOf(order)).arrivesAt = order.placedAt + MINUTE;
  }
  if (twist === 'cancelled') item.state = State.Abolish;
  if (twist === 'refunded') Object.assign(item, { state: State.Refunded, refundDeduction: Math.round(item.price / 5) });
  if (twist === 'changed') {
    const { start, end } = item.journey;
    item.state = State.Exchanging;
    item.change = {
      journey: { ...item.journey, start: later(start, DAY), end: later(end, DAY) },
      price: item.price + 60,
    };
  }
  if (twist === 'gp') item.isGp = true;
  if (twist === 'sms') item.smsCheck = 'due';
}

function tell(world: World, [product, days, twist]: Story, { owner, traveller, approver }: Cast, place: number): Order {
  const now = world.now().getTime();
  const chance = seeded(`order ${place} of ${owner.accountId}`);
  const offer = offers[product](timeText(now + days * DAY).slice(0, 10), chance);
  const lead = product === 'Car' ? 10 * MINUTE : 2 * DAY + chance.between(0, 600) * MINUTE;
  const placedAt = days > 0 ? now - (place + 1) * 47 * MINUTE : timeOf(offer.journey.start) - lead;
  const outNumbers = { 项目编号: chance.pick(['PRJ-星河', 'PRJ-远山', 'PRJ-青禾']) };
  const wish = { product, ownerId: owner.accountId, companyId: CLIENT_COMPANY_ID, placedAt, outNumbers };
  const order = newOrder(world, wish, [{ ...offer, traveller: travellerOf(traveller) }]);
  applyTwist(order, twist, approver);
  return advance(world, order);
}

export const clientStaff = (world: World) => findCompany(world, CLIENT_COMPANY_ID)?.staff ?? [];

/** What the three demo travellers have ordered so far, and what colleagues want them to approve. */
export function orderHistory(world: World): Order[] {
  const staff = clientStaff(world);
  const colleagues = staff.slice(9, 15);
  return staff.slice(0, 3).flatMap((owner, index) => {
    const own = stories.map((story, place) => {
      const traveller = owner.bookType !== 'Self' && place % 2 ? colleagues[place % colleagues.length] : owner;
      return tell(world, story, { owner, traveller, approver: owner.approvers[0] }, place);
    });
    const colleague = colleagues[index];
    const cast = { owner: colleague, traveller: colleague, approver: owner };
    return [...own, tell(world, ['Flight', 8, 'waiting'], cast, 0), tell(world, ['Hotel', -9, 'approved'], cast, 1)];
  });
}

export function pastOrders(world: World, accountId: string, count: number, product: Product): Order[] {
  const owner = clientStaff(world).find((staff) => staff.accountId === accountId);
  if (!owner) throw new Error(`no staff member ${accountId}`);
  const twists = [undefined, undefined, 'paid', undefined, 'refunded', undefined, 'cancelled'] as const;
  const cast = { owner, traveller: owner, approver: owner };
  return Array.from({ length: count }, (_, at) =>
    tell(world, [product, -40 - at, twists[at % twists.length]], cast, at),
  );
}
