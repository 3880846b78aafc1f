import { Methods, method, refuse } from '../protocol';
import { findFare } from '../world/flights';
import { createFlightOrder } from '../world/orders-book';
import { BookingPassenger, BookingRequest, boughtInsurance, initialAnswer, orderTerms } from './booking';

interface Passenger extends BookingPassenger {
  FlightCabin?: { Id?: string; InsuranceProducts?: { Id: number }[] };
}

type Request = BookingRequest<Passenger>;

const SERVICE_FEE = 10.1;

export const flightInsurances = [
  {
    Id: 7,
    Name: '航空意外险',
    Price: 30,
    Detail: '意外身故、伤残最高赔付300万元。\n意外医疗最高赔付2万元。',
  },
  { Id: 8, Name: '航班延误险', Price: 20.2, Detail: '起飞延误满3小时赔付200元。\n备降或返航赔付100元。' },
];

const passengersOf = ({ Passengers }: Request) => (Passengers?.length ? Passengers : refuse('请选择旅客和航班'));
const offerOf = ({ FlightCabin }: Passenger) => findFare(FlightCabin?.Id) ?? refuse('舱位不存在，请重新查询');

function seatOf(passenger: Passenger) {
  const { flight, fare } = offerOf(passenger);
  if (!fare.seats) refuse('该舱位已售完，请重新查询');
  if (!passenger.Credentials?.Number) refuse('旅客证件信息不完整');
  const insurance = boughtInsurance(flightInsurances, passenger.FlightCabin?.InsuranceProducts);
  return { passenger, flight, fare, fee: SERVICE_FEE, insurance };
}

export const flightBookingMethods: Methods = {
  'TmcApiBookUrl-Flight-Initialize': method<Request>((call) => {
    passengersOf(call.data).forEach(offerOf);
    const offered = flightInsurances.map((one) => ({ ...one, DetailUrl: `${call.origin}/flight-terms/insurance` }));
    return initialAnswer(call, SERVICE_FEE, offered);
  }),

  'TmcApiBookUrl-Flight-Book': method<Request>((call) => {
    const seats = passengersOf(call.data).map(seatOf);
    return createFlightOrder(call.world, call.session, seats, orderTerms(call, 'FlightApprovalType'));
  }),
};
