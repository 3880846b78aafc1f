import { Call, Methods, method, refuse } from '../protocol';
import { companyOf } from '../world/companies';
import { Plan, Stay, cancellationRule, findPlan, guaranteeWindow, totalPrice } from '../world/hotel-rooms';
import { Purchase } from '../world/orders';
import { bookedTraveller, createOrder } from '../world/orders-book';
import { BookingPassenger, BookingRequest, initialAnswer, orderTerms } from './booking';

interface Guest extends BookingPassenger {
  RoomPlan?: Stay & { Number?: string; TotalAmount?: number };
  CheckinTime?: string;
  OrderCard?: { Number?: string };
}

interface Request extends BookingRequest<Guest> {
  SelfPayAmount?: number;
}

const SERVICE_FEE = 8.2;
const BREAKFASTS = ['无早', '单早', '双早'];

function offerOf({ RoomPlan: stay }: Guest) {
  const plan = findPlan(stay?.Number);
  if (!plan || !stay) refuse('房型不存在，请重新查询');
  if (Number(stay.TotalAmount) !== totalPrice(plan, stay)) refuse('房价已变化，请重新查询');
  return { plan, stay };
}

function needsCard(plan: Plan, stay: Stay, arrival: string): boolean {
  const { GuaranteeStartTime: start } = guaranteeWindow(plan, stay);
  return !!start && `${arrival.replace(' ', 'T')}:00` >= start;
}

function purchaseOf(call: Call<Request>, guest: Guest): Purchase {
  const { plan, stay } = offerOf(guest);
  if (plan.availability) refuse('该房型已无法预订，请重新查询');
  if (!guest.Credentials?.Number) refuse('入住人证件信息不完整');
  if (!guest.CheckinTime) refuse('请选择到店时间');
  if (needsCard(plan, stay, guest.CheckinTime) && !guest.OrderCard?.Number) refuse('该到店时间需要信用卡担保');

  const { hotel, name: grade } = plan.room;
  const place = { city: hotel.city.name, name: hotel.address };
  const [start, end] = [`${stay.BeginDate.slice(0, 10)}T14:00:00`, `${stay.EndDate.slice(0, 10)}T12:00:00`];
  return {
    traveller: bookedTraveller(companyOf(call), guest),
    journey: { name: hotel.name, from: place, to: place, start, end, grade },
    price: totalPrice(plan, stay),
    fee: SERVICE_FEE,
    rules: cancellationRule(plan),
    stay: {
      paymentType: plan.payment,
      breakfasts: BREAKFASTS.indexOf(plan.breakfast),
      phone: hotel.phone,
      ownShare: call.data.SelfPayAmount,
    },
  };
}

export const hotelBookingMethods: Methods = {
  'TmcApiBookUrl-Hotel-Initialize': method<Request>((call) => ({
    ...initialAnswer(call, SERVICE_FEE),
    RoomPlans: (call.data.Passengers ?? []).map((guest) => {
      const { plan, stay } = offerOf(guest);
      return { PassengerClientId: guest.ClientId, ...guaranteeWindow(plan, stay) };
    }),
  })),

  'TmcApiBookUrl-Hotel-Book': method<Request>((call) => {
    // A guest is known by the account of his document alone.
    const guests = (call.data.Passengers ?? []).map((guest) => ({
      ...guest,
      ClientId: guest.Credentials?.Account?.Id,
    }));
    if (!guests.length) refuse('请选择入住人和房型');
    const terms = orderTerms({ ...call, data: { ...call.data, Passengers: guests } }, 'HotelApprovalType');
    return createOrder(
      call.world,
      call.session,
      'Hotel',
      guests.map((guest) => purchaseOf(call, guest)),
      terms,
    );
  }),
};
