import { isSameId } from '@app/core/models/same-id';
import { PassengerBookInfo } from './passenger-list';

/**
 * The accounts of those who may book anything: people from outside, and staff without a travel policy.
 * Whoever is among the `judged` after all is bound by what the server says of him.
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
