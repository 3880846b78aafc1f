import { Methods, method, refuse } from '../protocol';
import { Approval, Company, PayType, bookingChoices, companyOf, findStaff } from '../world/companies';
import { findFare } from '../world/flights';
import { BookedPassenger, createFlightOrder } from '../world/orders-book';
import { staffRecord } from '../world/staff';

interface Passenger extends BookedPassenger {
  Credentials?: BookedPassenger['Credentials'] & { Account?: { Id?: string } };
  FlightCabin?: { Id?: string; InsuranceProducts?: { Id: number }[] };
  ApprovalId?: string;
  IsSkipApprove?: boolean;
  IllegalPolicy?: string;
  OutNumbers?: Record<string, string> | null;
  TravelPayType?: PayType;
}

interface Request {
  Passengers?: Passenger[];
  TravelFormId?: string;
  IsFromOffline?: boolean;
  Channel?: string;
}

const SERVICE_FEE = 10.1;

const insurances = [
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

/** The one that the booker has named, else the passenger's own where the company asks for approval. */
function approverFor(company: Company, passenger: Passenger): string | undefined {
  if (passenger.IsSkipApprove) return undefined;
  if (passenger.ApprovalId && passenger.ApprovalId !== '0') return passenger.ApprovalId;
  const rule = company.settings.FlightApprovalType;
  const isDue = rule === Approval.Approver || (rule === Approval.ExceedPolicyApprover && passenger.IllegalPolicy);
  return isDue ? findStaff(company, passenger.ClientId)?.approvers.at(0)?.accountId : undefined;
}

function seatOf(passenger: Passenger) {
  const { flight, fare } = offerOf(passenger);
  if (!fare.seats) refuse('该舱位已售完，请重新查询');
  if (!passenger.Credentials?.Number) refuse('旅客证件信息不完整');
  const product = insurances.find(({ Id }) => Id === passenger.FlightCabin?.InsuranceProducts?.at(0)?.Id);
  const insurance = product && { name: product.Name, premium: product.Price };
  return { passenger, flight, fare, fee: SERVICE_FEE, insurance };
}

export const flightBookingMethods: Methods = {
  'TmcApiBookUrl-Flight-Initialize': method<Request>((call) => {
    const company = companyOf(call);
    const passengers = passengersOf(call.data);
    passengers.forEach(offerOf);
    const staff = new Set(passengers.flatMap(({ Credentials }) => findStaff(company, Credentials?.Account?.Id) ?? []));
    const forEach = <Value>(value: Value) => Object.fromEntries(passengers.map(({ ClientId }) => [ClientId, value]));
    return {
      ...bookingChoices(company),
      TravelFrom: call.data.TravelFormId ? { TravelNumber: call.data.TravelFormId, Numbers: [] } : null,
      Staffs: [...staff].map(staffRecord),
      ServiceFees: forEach(SERVICE_FEE),
      Insurances: forEach(insurances.map((one) => ({ ...one, DetailUrl: `${call.origin}/flight-terms/insurance` }))),
    };
  }),

  'TmcApiBookUrl-Flight-Book': method<Request>((call) => {
    const passengers = passengersOf(call.data);
    return createFlightOrder(call.world, call.session, passengers.map(seatOf), {
      payType: passengers[0].TravelPayType ?? refuse('请选择支付方式'),
      approverId: passengers.map((passenger) => approverFor(companyOf(call), passenger)).find(Boolean),
      isSaved: call.data.IsFromOffline,
      channel: call.data.Channel,
      outNumbers: passengers[0].OutNumbers,
    });
  }),
};
