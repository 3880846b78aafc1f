import { AppHelper } from '@app/core/app-helper/app-helper';
import { TripType } from '@app/shared/calendar/calendar.models';
import { FlightPassengerBookInfo } from '../models/flight-choice.models';

type Entries = readonly FlightPassengerBookInfo[];

export const hasChoice = (entry: FlightPassengerBookInfo) => !!entry.bookInfo?.flightPolicy;

export const goEntryOf = (entries: Entries) =>
  entries.find((entry) => entry.bookInfo?.tripType === TripType.departureTrip);

export const returnEntryOf = (entries: Entries) =>
  entries.find((entry) => entry.bookInfo?.tripType === TripType.returnTrip);

/** The still empty entry of a self-booker's way back. */
export const returnSlotOf = (goEntry: FlightPassengerBookInfo): FlightPassengerBookInfo => ({
  ...goEntry,
  id: AppHelper.uuid(),
  bookInfo: undefined,
});

/** Tells passengers apart: outsiders share the company's account and may have no id. */
export const passengerKey = ({ passenger, credential }: FlightPassengerBookInfo) =>
  `${passenger?.Id ?? passenger?.AccountId}|${credential?.Number ?? ''}`;

/** The entries whose policy colours the cabins unless the booker picks another; readers take the first. */
export function defaultPolicyEntries(entries: Entries, isSelf: boolean): FlightPassengerBookInfo[] {
  if (isSelf || entries.length === 1) return entries.slice(0, 1);
  const waiting = entries.filter((entry) => !entry.bookInfo);
  const reselecting = entries.filter((entry) => entry.isReselect);
  return [...(waiting.length === 1 ? waiting : []), ...reselecting.slice(0, 1)];
}
