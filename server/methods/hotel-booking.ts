import { Call, Methods, method, refuse } from '../protocol';
import { companyOf } from '../world/companies';
import { Plan, Stay, cancellationRule, findPlan, guaranteeWindow, totalPrice } from '../world/hotel-rooms';
import { isDomestic } from '../world/hotels';
import { Purchase } from '../world/orders';
import { bookedTraveller, createOrder } from '../world/orders-book';
import { BookingPassenger, BookingRequest, initialAnswer, orderTerms } from './booking';

interface Guest extends BookingPassenger {
  RoomPlan?: Stay & { Number?: string; TotalAmount?: number };
  CheckinTime?: string;
  OrderCard?: { Number?: string };
  CustomerName?: string;
  ChildrenName?: string;
}

interface Request extends BookingRequest<Guest> {
  SelfPayAmount?: number;
}

const SERVICE_FEE = 8.2;
const SERVICE_FEE_ABROAD = 30;
/** A passport, or a pass for Hong Kong and Macau or for Taiwan. */
const DOCUMENTS_ABROAD = [2, 3, 4];
const BREAKFASTS = ['无早', '单早', '双早'];

function offerOf({ RoomPlan: stay }: Guest) {
  const plan = findPlan(stay?.Number);
  if (!plan || !stay) refuse('房型不存在，请重新查询');
  if (Number(stay.TotalAmount) !== totalPrice(plan, stay)) refuse('房价已变化，请重新查询');
  return { plan, stay };
}

function needsCard(plan: Plan, stay: Stay, arrival: string): boolean {
  const { GuaranteeStartTime: start } = guaranteeWindow(plan, stay);
  return !!start && arrival.replace(' ', 'T').slice(0, 16) >= start.slice(0, 16);
}

function purchaseOf(call: Call<Request>, guest: Guest, fee: number): Purchase {
  const { plan, stay } = offerOf(guest);
  if (plan.availability) refuse('该房型已无法预订，请重新查询');
  if (!guest.Credentials?.Number) refuse('入住人证件信息不完整');
  if (!guest.CheckinTime) refuse('请选择到店时间');
  if (needsCard(plan, stay, guest.CheckinTime) && !guest.OrderCard?.Number) refuse('该到店时间需要信用卡担保');

  const { hotel, name: grade } = plan.room;
  const isInternational = !isDomestic(hotel.city);
  if (isInternational && !DOCUMENTS_ABROAD.includes(Number(guest.Credentials.Type))) refuse('请使用护照或通行证预订');
  const place = { city: hotel.city.name, name: hotel.address };
  const [start, end] = [`${stay.BeginDate.slice(0, 10)}T14:00:00`, `${stay.EndDate.slice(0, 10)}T12:00:00`];
  return {
    traveller: bookedTraveller(companyOf(call), guest),
    journey: { name: hotel.name, from: place, to: place, start, end, grade },
    price: totalPrice(plan, stay),
    fee,
    rules: cancellationRule(plan),
    stay: {
      isInternational,
      guests: guest.CustomerName || undefined,
      children: guest.ChildrenName || undefined,
      paymentType: plan.payment,
      breakfasts: BREAKFASTS.indexOf(plan.breakfast),
      phone: hotel.phone,
      ownShare: call.data.SelfPayAmount,
      isFinal: !plan.isRefundable,
    },
  };
}

const initialize = (fee: number) =>
  method<Request>((call) => ({
    ...initialAnswer(call, fee),
    RoomPlans: (call.data.Passengers ?? []).map((guest) => {
      const { plan, stay } = offerOf(guest);
      return { PassengerClientId: guest.ClientId, ...guaranteeWindow(plan, stay) };
    }),
  }));

const book = (fee: number, approval: 'HotelApprovalType' | 'InternationalHotelApprovalType') =>
  method<Request>((call) => {
    // Only the account of his document tells who a guest is.
    const guests = (call.data.Passengers ?? []).map((guest) => ({
      ...guest,
      ClientId: guest.Credentials?.Account?.Id,
    }));
    if (!guests.length) refuse('请选择入住人和房型');
    const terms = orderTerms({ ...call, data: { ...call.data, Passengers: guests } }, approval);
    const purchases = guests.map((guest) => purchaseOf(call, guest, fee));
    return createOrder(call.world, call.session, 'Hotel', purchases, terms);
  });

export const hotelBookingMethods: Methods = {
  'TmcApiBookUrl-Hotel-Initialize': initialize(SERVICE_FEE),
  'TmcApiBookUrl-Hotel-Book': book(SERVICE_FEE, 'HotelApprovalType'),
  'TmcApiBookUrl-InternationalHotel-Initialize': initialize(SERVICE_FEE_ABROAD),
  'TmcApiBookUrl-InternationalHotel-Book': book(SERVICE_FEE_ABROAD, 'InternationalHotelApprovalType'),
};
