import { PassengerBookInfo } from './passenger-list';
import { unrestrictedAccounts } from './unrestricted';

const Policy = { Id: '3' };

it.each<[string, PassengerBookInfo, boolean, boolean]>([
  ['a colleague under a policy', { passenger: { Policy } }, false, false],
  ['a colleague without a policy', { passenger: {} }, false, true],
  ['a colleague whose policy is known only to the server', { passenger: {} }, true, false],
  ['an outsider', { passenger: { Policy, isNotWhiteList: true } }, true, true],
  ['a guest who travels under the account of a colleague', { passenger: { Policy }, isNotWhitelist: true }, true, true],
])('%s may book anything: $3', (_, { passenger, isNotWhitelist }, isJudged, isFree) => {
  const entry = { passenger: { ...passenger, AccountId: '7' }, isNotWhitelist };
  const judged = [{ PassengerKey: '8' }, ...(isJudged ? [{ PassengerKey: '7' }] : [])];
  expect(unrestrictedAccounts([entry, entry], judged)).toEqual(isFree ? ['7'] : []);
});
