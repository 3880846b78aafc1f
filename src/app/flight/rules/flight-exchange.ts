import { FlightPassengerBookInfo } from '../models/flight-choice.models';

const ADVICE = '无法直接更改。需将所持机票退票（或将产生退票费），重新购买机票。';

function exchangeWarning({ bookInfo, exchangeInfo }: FlightPassengerBookInfo): string {
  const carrier = bookInfo?.flightSegment?.Number?.slice(0, 2).toUpperCase();
  const heldCarrier = exchangeInfo?.trip?.Carrier?.toUpperCase();
  if (carrier && heldCarrier && carrier !== heldCarrier) return `所选航班承运人与旅客所持机票承运人不同，${ADVICE}`;
  const isCheaper = Number(exchangeInfo?.trip?.TicketPrice) > Number(bookInfo?.flightPolicy?.Cabin?.SalesPrice);
  return isCheaper ? `所选航班票价低于旅客所持机票票价，${ADVICE}` : '';
}

/** Asked before a ticket change is sent. The warning does not block: the agency decides. */
export const exchangeQuestion = (entry: FlightPassengerBookInfo) => `${exchangeWarning(entry)}是否确认更改？`;
