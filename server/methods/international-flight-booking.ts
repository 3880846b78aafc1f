import { Methods, method, refuse } from '../protocol';
import { companyOf } from '../world/companies';
import { ID_CARD } from '../world/documents';
import { JourneyFare, explanationOf, findJourneyFare, refundFeeOf, segmentsOf } from '../world/international-fares';
import { Segment } from '../world/flights';
import { Journey } from '../world/orders';
import { bookedTraveller, createOrder } from '../world/orders-book';
import { BookingPassenger, BookingRequest, initialAnswer, orderTerms } from './booking';

interface Passenger extends BookingPassenger {
  FlightFare?: { Id?: string };
  FlightRoutes?: { Id?: string }[];
  FlightSegments?: { Id?: string; CabinCode?: string }[];
}

type Request = BookingRequest<Passenger>;

const SERVICE_FEE = 100;

/** All passengers have the same fare. Its flights are in the first passenger's record. */
function fareOf({ Passengers = [] }: Request): JourneyFare {
  const { FlightFare, FlightRoutes = [], FlightSegments = [] } = Passengers.at(0) ?? refuse('请选择旅客和航班');
  const fare = findJourneyFare(FlightFare?.Id) ?? refuse('运价不存在，请重新查询');
  const isOfFare =
    Passengers.every((passenger) => passenger.FlightFare?.Id === fare.id) &&
    FlightRoutes.map(({ Id }) => Id).join() === fare.routes.map(({ id }) => id).join() &&
    FlightSegments.length > 0 &&
    FlightSegments.every(
      ({ Id, CabinCode }) => CabinCode === fare.code && segmentsOf(fare.routes).some(({ id }) => id === Id),
    );
  return isOfFare ? fare : refuse('航班与运价不符，请重新查询');
}

function flightOf({ number, from, to, takeoff, arrival, sharedWith, stop, ...more }: Segment, grade: string): Journey {
  return {
    name: number,
    from: { city: from.CityName, name: from.Name, code: from.Code, terminal: more.fromTerminal },
    to: { city: to.CityName, name: to.Name, code: to.Code, terminal: more.toTerminal },
    start: takeoff,
    end: arrival,
    grade,
    sharedWith,
    stop,
  };
}

export const internationalFlightBookingMethods: Methods = {
  'TmcApiBookUrl-InternationalFlight-Initialize': method<Request>((call) => {
    fareOf(call.data);
    return initialAnswer(call, SERVICE_FEE);
  }),

  'TmcApiBookUrl-InternationalFlight-Book': method<Request>((call) => {
    const fare = fareOf(call.data);
    if (fare.routes[0].start <= call.world.now().getTime()) refuse('该航班已起飞，请重新查询');
    const flights = segmentsOf(fare.routes).map((segment) => flightOf(segment, fare.cabin.name));
    const { to, end } = flights[fare.routes[0].segments.length - 1];
    const journey = { ...flights[0], to, end };
    const purchases = (call.data.Passengers ?? []).map((passenger) => {
      const traveller = bookedTraveller(companyOf(call), passenger);
      if (!traveller.documentNumber || traveller.documentType === ID_CARD) refuse('国际航班须使用护照或通行证');
      const costs = { price: fare.price, tax: fare.tax, fee: SERVICE_FEE };
      const terms = { rules: explanationOf(fare), refundFee: refundFeeOf(fare) };
      return { traveller, journey, internationalFlights: flights, ...terms, ...costs };
    });
    return createOrder(call.world, call.session, 'Flight', purchases, orderTerms(call, 'FlightApprovalType'));
  }),
};
