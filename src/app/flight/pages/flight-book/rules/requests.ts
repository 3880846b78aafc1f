import { chosenInsurance } from '@app/booking/form/prices';
import { passengerToInitialize, passengersToBook } from '@app/booking/form/requests';
import { FlightPassengerDto } from '../../../models/flight-booking.models';
import { FlightPassengerBookInfo } from '../../../models/flight-choice.models';
import { FlightBookCombindInfo as Block, FlightBookForm } from '../flight-book.models';

export function flightPassengerToInitialize(entry: FlightPassengerBookInfo): FlightPassengerDto {
  const { flightSegment, flightPolicy } = entry.bookInfo ?? {};
  return { ...passengerToInitialize(entry), FlightSegment: flightSegment, FlightCabin: flightPolicy?.Cabin };
}

/** On a self-booker's round trip, both legs get the same `OutNumbers`. */
export function flightPassengersToBook(form: FlightBookForm, isRoundTrip: boolean): FlightPassengerDto[] {
  const passengers = passengersToBook(form, flightOf);
  const common = form.booker.isSelf && isRoundTrip ? passengers.find(({ OutNumbers }) => OutNumbers) : undefined;
  return common ? passengers.map((passenger) => ({ ...passenger, OutNumbers: common.OutNumbers })) : passengers;
}

/** Copies: passengers in the same cabin share its record, but not their insurance. */
function flightOf(block: Block): FlightPassengerDto {
  const { segment, cabin } = block;
  const code = cabin?.CabinCodes?.[segment?.Number ?? ''];
  const insurance = chosenInsurance(block);
  return {
    InsuranceProducts: null,
    FlightSegment: { ...segment, CabinCode: segment?.CabinCode || code },
    FlightCabin: { ...cabin, Code: cabin?.Code || code, InsuranceProducts: insurance ? [insurance] : [] },
  };
}
