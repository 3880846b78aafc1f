import { chosenInsurance } from '@app/booking/form/prices';
import { passengerToInitialize, passengersToBook } from '@app/booking/form/requests';
import { TrainPassengerDto } from '../../../train-booking.models';
import { TrainPassengerBookInfo } from '../../../train.models';
import { TrainCombinedInfoModel as Block, TrainBookForm } from '../train-book.models';
import { railwayDemands } from '../train-book.texts';

export function trainPassengerToInitialize(entry: TrainPassengerBookInfo): TrainPassengerDto {
  const { trainEntity, selectedSeat } = entry.bookInfo ?? {};
  return { ...passengerToInitialize(entry), Train: { ...trainEntity, BookSeatType: selectedSeat?.SeatType } };
}

export const trainPassengersToBook = (form: TrainBookForm): TrainPassengerDto[] => passengersToBook(form, trainOf);

/** Returns a copy: if the server refuses, the form must show the seat as it was chosen, and the user may drop the insurance. */
function trainOf(block: Block): TrainPassengerDto {
  const { train, seat } = block;
  const place = train.BookSeatLocation ?? '';
  const insurance = chosenInsurance(block);
  return {
    IllegalPolicy: block.modal.bookInfo?.trainPolicy?.Rules?.join(',') ?? '',
    InsuranceProducts: [],
    Train: {
      ...train,
      BookSeatType: seat.SeatType,
      // The railway requires a row number before the letter.
      BookSeatLocation: place && !place.startsWith('1') ? `1${place}` : place,
      InsuranceProducts: insurance ? [insurance] : [],
    },
  };
}

/** Reads "mobile-code/mobile-code", with which the railway asks travellers to verify their mobile numbers. */
export function readMobileChecks(text = ''): { instructions: string; lastCode: string } | undefined {
  if (!/\d{11}-/.test(text)) return undefined;
  const checks = text
    .split('/')
    .filter(Boolean)
    .map((part) => part.split('-'));
  return {
    instructions: checks.map(([mobile, code = '']) => railwayDemands.checkMobile(mobile, code)).join('\r\n'),
    lastCode: checks.at(-1)?.[1] ?? '',
  };
}
