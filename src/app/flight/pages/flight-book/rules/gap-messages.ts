import { ContactGap } from '@app/tmc/booking/contacts';
import { missingOutNumber } from '@app/tmc/booking/out-numbers';
import { FlightBookTexts } from '../flight-book.texts';
import { Gap, GapField } from './checks';

/** The attributes with which the screens mark a block's rows; their value is the block's id. */
const MARKERS: Partial<Record<GapField, string>> = {
  approver: 'approverid',
  credentialType: 'credentialcompid',
  credentialNumber: 'credentialcompid',
  illegalReason: 'illegalreasonsid',
  mobile: 'othermobileid',
  outNumber: 'outnumberid',
};

export function gapSelector({ field, shownIn }: Gap): string | undefined {
  if (field === 'payType' || field === 'payTypes') return 'app-flight-book-pay-types';
  return MARKERS[field] && `[${MARKERS[field]}="${shownIn.id}"]`;
}

export function gapMessage(
  { field, block }: Gap,
  passenger: { name?: string; number?: string },
  texts: FlightBookTexts,
) {
  if (field === 'payTypes') return texts.noPayTypes;
  if (field === 'flight') return texts.flightChanged;
  const word =
    field === 'outNumber'
      ? texts.required(missingOutNumber(block.account.tmcOutNumberInfos)?.label)
      : texts.fields[field];
  return texts.missing(passenger.name ?? '', passenger.number ?? '', word);
}

export function contactGapMessage({ position, field }: ContactGap, texts: FlightBookTexts): string {
  return texts.contactMissing(position, { accountId: '', mobile: 'Mobile', email: 'Email', name: 'Name' }[field]);
}
