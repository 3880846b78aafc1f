import { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import { PolicyColor } from '@app/booking/passengers/policy-color';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { isSameCredential } from '@app/tmc/models/credential.models';
import { InternationalFarePolicy } from '../international-flight.models';

export function fareColor({ IsAllowOrder, IsIllegal, Message }: InternationalFarePolicy): PolicyColor {
  if (!IsAllowOrder) return 'danger';
  return IsIllegal || Message ? 'warning' : 'success';
}

/** Outside passengers share the company's account: only their documents tell them apart. */
const isSamePerson = (one: PassengerBookInfo, other: PassengerBookInfo) =>
  String(one.passenger?.AccountId) === String(other.passenger?.AccountId) &&
  (one.credential?.Number || other.credential?.Number
    ? isSameCredential(one.credential ?? {}, other.credential ?? {})
    : true);

/** The server sends a person's whole fee for each of the person's entries. This divides it among them. */
export function feeShares(fees: Record<string, number | string>, entries: readonly PassengerBookInfo[]) {
  const shares = Object.entries(fees).map(([id, fee]): [string, number] => {
    const own = entries.find((entry) => entry.id === id);
    const count = own?.passenger ? entries.filter((entry) => isSamePerson(entry, own)).length : 1;
    return [id, AppHelper.div(Number(fee) || 0, count)];
  });
  return Object.fromEntries(shares);
}
