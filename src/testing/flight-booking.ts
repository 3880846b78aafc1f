import { FlightPassengerBookInfo } from '@app/flight/models/flight-choice.models';
import { FlightPolicy } from '@app/flight/models/flight.models';

/** A passenger with a chosen flight: fare 500, tax 50. */
export function chosenEntry(
  id: string,
  AccountId: string,
  verdict: FlightPolicy = {},
  more: FlightPassengerBookInfo = {},
): FlightPassengerBookInfo {
  return {
    id,
    passenger: { AccountId },
    credential: { Name: `旅客${id}`, Type: 1, Number: '110101', HideNumber: '11**01' },
    bookInfo: {
      flightSegment: { Number: 'BX1', Tax: '50' },
      flightPolicy: { Cabin: { SalesPrice: '500', Tax: '50' }, ...verdict },
    },
    ...more,
  };
}
