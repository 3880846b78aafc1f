import { isSameId } from '@app/core/models/same-id';
import { PassengerBookInfo } from './passenger-list';

/**
 * The accounts that can book anything: people outside the staff list, and staff without a travel policy. Staff in `judged` are
 * not included, because the server has sent verdicts for them.
 */
export function unrestrictedAccounts(
  entries: readonly PassengerBookInfo[],
  judged: readonly { PassengerKey?: string }[],
): string[] {
  const isJudged = (accountId: string) => judged.some(({ PassengerKey }) => isSameId(PassengerKey, accountId));
  const accounts = entries.flatMap(({ isNotWhitelist, passenger }) => {
    const { AccountId, isNotWhiteList, Policy } = passenger ?? {};
    const isFree = AccountId && (isNotWhitelist || isNotWhiteList || (!Policy && !isJudged(AccountId)));
    return isFree ? AccountId : [];
  });
  return [...new Set(accounts)];
}
