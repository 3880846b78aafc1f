import { fullName } from '@app/tmc/models/credential.models';
import { PassengerBookInfo } from './passenger-list';

/** Names passengers in a message: "林知远(110101...)". */
export function passengerLabels(
  entries: readonly PassengerBookInfo[],
  number: 'HideNumber' | 'Number' = 'HideNumber',
): string {
  const labels = entries.map(({ credential, passenger }) => {
    const name = fullName(credential ?? {}) || credential?.Name || passenger?.Name;
    return `${name ?? ''}(${credential?.[number]?.slice(0, 6) ?? ''}...)`;
  });
  return labels.join(',');
}
