import { Call, Methods, method, refuse } from '../protocol';
import { PayType, bookingChoices, companyOf } from '../world/companies';
import { Flight } from '../world/flights';
import { GpPassenger, cardBins, gpPassengersOf, newPassengerId } from '../world/gp-passengers';
import { Contact } from '../world/orders';
import { BookedPassenger, createFlightOrder } from '../world/orders-book';
import { boughtInsurance } from './booking';
import { flightInsurances } from './flight-booking';
import { findGpFare, gpFareRecord, gpFareRules, gpFlightRecord } from './flight-gp';

interface PassengerDto {
  Pid?: string;
  Name?: string;
  Type?: number;
  Number?: string;
  Mobile?: string;
  GPValidateStatus?: string;
  GPOrganization?: string;
  GPCardBin?: string;
}

interface BookRequest {
  PassengerDtos?: PassengerDto[];
  Linkman?: Contact;
  FlightCabin?: { Id?: string };
  Insurance?: { Id: number };
  PayType?: PayType;
  IsAllowIssueTicket?: boolean;
}

const offerOf = (fareId?: string) => findGpFare(fareId) ?? refuse('舱位不存在，请重新查询');
const passengersOf = ({ world, session }: Call) => gpPassengersOf(world, session);

/** Flights from nine in the evening are sold only with an insurance. */
const needsInsurance = ({ takeoff }: Flight) => takeoff.slice(11) >= '21';

const passengerOf = (call: Call, id?: string) =>
  passengersOf(call).find(({ Id }) => Id === String(id)) ?? refuse('乘客不存在');

function checked(call: Call, passenger: PassengerDto): BookedPassenger {
  const { Pid, Name, Type, Number, Mobile, GPValidateStatus, GPOrganization, GPCardBin } = passenger;
  const known = Pid ? passengerOf(call, Pid) : undefined;
  if (known && (known.Number !== Number || known.CredentialsType !== Type)) refuse(`${Name}的证件与乘客记录不符`);
  if (!(GPValidateStatus === '2' ? GPOrganization : GPCardBin)) refuse(`${Name}未通过公务验证`);
  return { ClientId: `gp${Pid ?? Number}`, Mobile, Credentials: { Type, Number, Name } };
}

export const flightGpBookingMethods: Methods = {
  'TmcApiFlightGpUrl-Home-CardBins': method(() => cardBins),

  'TmcApiFlightGpUrl-Home-GetFrequentFlyer': method(passengersOf),

  'TmcApiBookUrl-FlightGp-AddPassenger': method<Omit<GpPassenger, 'Id'>>((call) => {
    if (passengersOf(call).some(({ Number }) => Number === call.data.Number)) refuse('该证件已在常用乘客中');
    passengersOf(call).push({ ...call.data, Id: newPassengerId(call.world) });
    return true;
  }),

  'TmcApiBookUrl-FlightGp-UpdatePassenger': method<GpPassenger>((call) => {
    Object.assign(passengerOf(call, call.data.Id), call.data);
    return true;
  }),

  'TmcApiBookUrl-FlightGp-DeletePassenger': method<{ Id?: string }>((call) => {
    passengersOf(call).splice(passengersOf(call).indexOf(passengerOf(call, call.data.Id)), 1);
    return true;
  }),

  'TmcApiBookUrl-FlightGp-Init': method<{ Routes?: { Fare?: { Id?: string } }[] }>((call) => {
    const { flight, fare } = offerOf(call.data.Routes?.at(0)?.Fare?.Id);
    const Segment = { ...gpFlightRecord(flight, call.origin), CarrierName: flight.airline.name };
    return {
      Routes: [{ Seg: 0, Segment, Fare: gpFareRecord(fare, flight), ...gpFareRules(fare) }],
      InsuranceResult: { Products: flightInsurances },
      IsCompelBuyIns: needsInsurance(flight),
      PayTypes: bookingChoices(companyOf(call)).PayTypes,
      DefaultPayType: { Key: PayType.Company },
      CardBins: cardBins,
      FrequentPassengers: passengersOf(call),
    };
  }),

  'TmcApiBookUrl-FlightGp-Book': method<BookRequest>((call) => {
    const { PassengerDtos = [], Linkman, FlightCabin, Insurance, IsAllowIssueTicket } = call.data;
    const offer = offerOf(FlightCabin?.Id);
    const insurance = boughtInsurance(flightInsurances, Insurance && [Insurance]);
    if (!PassengerDtos.length) refuse('请选择旅客');
    if (PassengerDtos.length > offer.fare.seats) refuse('余票不足');
    if (needsInsurance(offer.flight) && !insurance) refuse('该航班必须购买保险');
    const seats = PassengerDtos.map((one) => ({
      ...offer,
      passenger: checked(call, one),
      fee: 0,
      insurance,
      isGp: true,
    }));
    return createFlightOrder(call.world, call.session, seats, {
      payType: call.data.PayType ?? refuse('请选择支付方式'),
      isSaved: !IsAllowIssueTicket,
      contacts: Linkman && [Linkman],
    });
  }),
};
