import { AppHelper } from '@app/core/app-helper/app-helper';
import { TripType } from '@app/shared/calendar/calendar.models';
import { FlightPassengerBookInfo } from '../models/flight-choice.models';

type Entries = readonly FlightPassengerBookInfo[];

export const hasChoice = (entry: FlightPassengerBookInfo) => !!entry.bookInfo?.flightPolicy;

export const goEntryOf = (entries: Entries) =>
  entries.find((entry) => entry.bookInfo?.tripType === TripType.departureTrip);

export const returnEntryOf = (entries: Entries) =>
  entries.find((entry) => entry.bookInfo?.tripType === TripType.returnTrip);

/** The entry for a self-booker's return flight, which is still empty. */
export const returnSlotOf = (goEntry: FlightPassengerBookInfo): FlightPassengerBookInfo => ({
  ...goEntry,
  id: AppHelper.uuid(),
  bookInfo: undefined,
});

/** Tells passengers apart: outsiders share the company's account and may have no id. */
export const passengerKey = ({ passenger, credential }: FlightPassengerBookInfo) =>
  `${passenger?.Id ?? passenger?.AccountId}|${credential?.Number ?? ''}`;

/** The entries whose policy colours the cabins, unless the booker picks another. Only the first is used. */
export function defaultPolicyEntries(entries: Entries, isSelf: boolean): FlightPassengerBookInfo[] {
  if (isSelf || entries.length === 1) return entries.slice(0, 1);
  const waiting = entries.filter((entry) => !entry.bookInfo);
  const reselecting = entries.filter((entry) => entry.isReselect);
  return [...(waiting.length === 1 ? waiting : []), ...reselecting.slice(0, 1)];
}
