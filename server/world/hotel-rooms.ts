import { PictureKind, pictureUrl } from '../pages/pictures';
import { Hotel, findHotel, isDomestic } from './hotels';
import { DAY, sum, timeOf, timeText } from './orders';
import { Enforcement, Policy, nightlyLimit } from './policies';
import { seeded } from './seeded';

export enum HotelPayment {
  Prepay = 1,
  AtHotel = 2,
  Monthly = 4,
}

enum Supplier {
  Inventory = 1,
  Elong = 2,
  Ctrip = 6,
}

export interface Stay {
  BeginDate: string;
  EndDate: string;
}

export interface Room {
  /** The hotel's id and two figures. */
  id: string;
  hotel: Hotel;
  name: string;
  bed: string;
  area: number;
  rate: number;
}

interface Terms {
  name: string;
  breakfast: string;
  /** Added to the room's rate each night. */
  surcharge: number;
  payment: HotelPayment;
  supplier: Supplier;
  isRefundable?: boolean;
  /** A late arrival must be guaranteed with a card. */
  needsGuarantee?: boolean;
  /** The guest may pay the amount above his limit himself. */
  isFreeBook?: boolean;
  availability?: 'FullHouse' | 'NoPermission';
}

export interface Plan extends Terms {
  /** The room's id, a hyphen and a figure. */
  number: string;
  room: Room;
}

const roomKinds = [
  { name: '高级大床房', bed: '大床1.8米', area: 28, factor: 1 },
  { name: '高级双床房', bed: '双床1.2米', area: 30, factor: 1.08 },
  { name: '豪华大床房', bed: '大床2米', area: 36, factor: 1.5 },
  { name: '豪华双床房', bed: '双床1.35米', area: 38, factor: 1.6 },
  { name: '行政大床房', bed: '大床2米', area: 45, factor: 2 },
  { name: '行政套房', bed: '大床2米', area: 72, factor: 3.2 },
];
const outlooks = ['', '城景', '园景', '江景', '湖景', '高层', '庭院'];

const { Prepay, AtHotel, Monthly } = HotelPayment;
const { Inventory, Elong, Ctrip } = Supplier;
// prettier-ignore
const terms: Terms[] = [
  { name: '标准价', breakfast: '无早', surcharge: 0, payment: Prepay, supplier: Inventory, isRefundable: true },
  { name: '商旅优选', breakfast: '单早', surcharge: 30.6, payment: Prepay, supplier: Ctrip },
  { name: '到店付', breakfast: '双早', surcharge: 70, payment: AtHotel, supplier: Elong, isRefundable: true, needsGuarantee: true },
  { name: '行政礼遇', breakfast: '双早', surcharge: 220, payment: Monthly, supplier: Inventory, isRefundable: true, isFreeBook: true },
  { name: '限时特惠', breakfast: '单早', surcharge: 10, payment: Prepay, supplier: Ctrip, availability: 'FullHouse' },
  { name: '会员专享', breakfast: '双早', surcharge: 40, payment: Prepay, supplier: Elong, availability: 'NoPermission' },
];
/** The terms of a hotel's first, second, … room. The fifth is sold out. */
const termsOfRooms = [[0, 1, 2, 3, 4], [0, 1, 2, 5], [0, 2, 3], [0, 1, 3], [4], [0, 3]];
const LARGE_HOTEL_TERMS = [0, 1, 2, 3, 4];

export const roomsOf = (hotel: Hotel): Room[] =>
  Array.from({ length: hotel.roomCount }, (_, index) => {
    const { factor, name, ...kind } = roomKinds[index % roomKinds.length];
    const outlook = Math.floor(index / roomKinds.length);
    const id = hotel.id + String(index + 1).padStart(2, '0');
    return { ...kind, id, hotel, name: outlooks[outlook] + name, rate: Math.round(hotel.rate * factor) + outlook * 30 };
  });

function plansOf(room: Room): Plan[] {
  const isLarge = room.hotel.roomCount > termsOfRooms.length;
  const offered = isLarge ? LARGE_HOTEL_TERMS : termsOfRooms[Number(room.id.slice(-2)) - 1];
  return offered
    .map((index) => ({ ...terms[index], number: `${room.id}-${index + 1}`, room }))
    .filter(({ availability }) => availability !== 'NoPermission' || isDomestic(room.hotel.city));
}

export function findPlan(number = ''): Plan | undefined {
  const hotel = findHotel(number.split('-')[0].slice(0, -2));
  return (hotel ? roomsOf(hotel) : []).flatMap(plansOf).find((plan) => plan.number === number);
}

const dayOf = (text: string) => text.slice(0, 10);
const midnightOf = (text: string) => timeOf(`${dayOf(text)}T00:00:00`);
export const nightsOf = ({ BeginDate, EndDate }: Stay) => (midnightOf(EndDate) - midnightOf(BeginDate)) / DAY;

const WEEKEND_SURCHARGE = 20;

export const nightlyPrices = (plan: Plan, stay: Stay) =>
  Array.from({ length: nightsOf(stay) }, (_, night) => {
    const day = dayOf(timeText(midnightOf(stay.BeginDate) + night * DAY));
    const isWeekend = [5, 6].includes(new Date(day).getUTCDay());
    return { Date: `${day}T00:00:00`, Price: sum([plan.room.rate, plan.surcharge, isWeekend ? WEEKEND_SURCHARGE : 0]) };
  });

export const totalPrice = (plan: Plan, stay: Stay) => sum(nightlyPrices(plan, stay).map(({ Price }) => Price));
const averagePrice = (plan: Plan, stay: Stay) => sum([totalPrice(plan, stay) / nightsOf(stay)]);
export const lowestPrice = (hotel: Hotel, stay: Stay) => averagePrice(plansOf(roomsOf(hotel)[0])[0], stay);

const uniqueIdOf = (plan: Plan) => `plan-${plan.number}`;

/** The arrival times that need a card: from the evening of the first day on. */
export function guaranteeWindow(plan: Plan, { BeginDate }: Stay) {
  if (!plan.needsGuarantee) return {};
  const at = (hour: number) => timeText(midnightOf(BeginDate) + (hour * DAY) / 24);
  return { GuaranteeStartTime: at(20), GuaranteeEndTime: at(30) };
}

/** Even a policy that only warns refuses prices above twice its limit. */
export function verdictOnPlan(plan: Plan, stay: Stay, policy?: Policy) {
  const { hotel } = plan.room;
  const limit = policy ? nightlyLimit(policy, hotel.city) : Infinity;
  const price = averagePrice(plan, stay);
  const isOver = price > limit;
  return {
    HotelId: hotel.id,
    Number: plan.number,
    UniqueIdId: uniqueIdOf(plan),
    IsAllowBook: !isOver || (policy?.HotelType === Enforcement.Warn && price <= 2 * limit),
    Rules: isOver ? [`房价超出每晚${limit}元的差旅标准`] : null,
  };
}

export const cancellationRule = ({ isRefundable }: Plan) =>
  isRefundable ? '入住当天18:00前可免费取消，之后取消将收取首晚房费' : '订单确认后不可取消或变更，未入住将收取全额房费';

/** `freeBookPolicy` is given if the company lets its guests pay the amount above the policy's limit themselves. */
function planRecord(plan: Plan, stay: Stay, freeBookPolicy?: Policy) {
  const limit = plan.isFreeBook && freeBookPolicy ? nightlyLimit(freeBookPolicy, plan.room.hotel.city) : Infinity;
  const SelfPayAmount = Math.max(0, sum([totalPrice(plan, stay), -limit * nightsOf(stay)]));
  return {
    // Only the agency's own stock has an id; the suppliers' plans go by their number.
    Id: plan.supplier === Inventory ? plan.number.replace('-', '') : '0',
    Number: plan.number,
    Name: plan.name,
    Facility: '有窗',
    BeginDate: `${dayOf(stay.BeginDate)}T00:00:00`,
    EndDate: `${dayOf(stay.EndDate)}T00:00:00`,
    TotalAmount: totalPrice(plan, stay),
    SupplierType: plan.supplier,
    BookType: plan.supplier,
    PaymentType: plan.payment,
    RoomPlanPrices: nightlyPrices(plan, stay),
    RoomPlanRules: [
      { Name: isDomestic(plan.room.hotel.city) ? '取消规则' : 'DidIncrease', Description: cancellationRule(plan) },
      ...(plan.needsGuarantee ? [{ Name: '担保规则', Description: '20:00后到店需信用卡担保' }] : []),
    ],
    Variables: JSON.stringify({
      RoomPlanUniqueId: uniqueIdOf(plan),
      AvgPrice: averagePrice(plan, stay),
      Breakfast: plan.breakfast,
      RoomRateRule: plan.isRefundable ? '限时取消' : '不可取消',
      InstantConfirmation: plan.supplier === Inventory ? 1 : 0,
      FullHouseOrCanBook: plan.availability ?? 'CanBook',
      IsSelfPayAmount: SelfPayAmount > 0,
      SelfPayAmount,
      CompanyPayAmount: sum([totalPrice(plan, stay), -SelfPayAmount]),
    }),
  };
}

export function roomRecord(room: Room, stay: Stay, freeBookPolicy?: Policy) {
  const lowestFloor = seeded(`floor of ${room.id}`).between(3, 16);
  return {
    Id: room.id,
    Name: room.name,
    RoomDetails: [
      { Tag: 'Area', Name: '面积', Description: String(room.area) },
      { Tag: 'Floor', Name: '楼层', Description: `${lowestFloor}-${lowestFloor + 4}` },
      { Tag: 'BedType', Name: '床型', Description: room.bed },
      { Tag: 'Capacity', Name: '入住人数', Description: '2' },
      { Tag: 'RenovationDate', Name: '装修时间', Description: '2024年' },
      { Tag: 'Comments', Name: '备注', Description: '无烟房' },
      { Tag: 'Description', Name: '描述', Description: '免费无线网络、办公桌、独立卫浴' },
    ],
    RoomPlans: plansOf(room).map((plan) => planRecord(plan, stay, freeBookPolicy)),
  };
}

export function imageRecords(hotel: Hotel, origin: string) {
  const image = (kind: PictureKind, seed: string) => {
    const url = pictureUrl(origin, kind, seed);
    return { ImageUrl: url, FullFileName: url, FileName: url };
  };
  const ofRoom = ({ id, bed }: Room) =>
    [image(bed.startsWith('双床') ? 'twin' : 'room', id), image('lounge', id)].map((record) => ({
      ...record,
      Room: { Id: id },
    }));
  return [image('hotel', hotel.id), image('lounge', hotel.id), ...roomsOf(hotel).flatMap(ofRoom)];
}
