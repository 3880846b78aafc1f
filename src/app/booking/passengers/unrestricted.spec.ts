import { PassengerBookInfo } from './passenger-list';
import { unrestrictedAccounts } from './unrestricted';

const Policy = { Id: '3' };

it.each<[string, PassengerBookInfo, boolean, boolean]>([
  ['a colleague under a policy', { passenger: { Policy } }, false, false],
  ['a colleague without one', { passenger: {} }, false, true],
  ['a colleague whose record lacks the policy by which the server judges him', { passenger: {} }, true, false],
  ['a guest from outside', { passenger: { Policy, isNotWhiteList: true } }, true, true],
  ['a guest who travels under a colleague', { passenger: { Policy }, isNotWhitelist: true }, true, true],
])('%s, judged %s, may book anything: %s', (_, { passenger, isNotWhitelist }, isJudged, isFree) => {
  const entry = { passenger: { ...passenger, AccountId: '7' }, isNotWhitelist };
  const judged = [{ PassengerKey: '8' }, ...(isJudged ? [{ PassengerKey: '7' }] : [])];
  expect(unrestrictedAccounts([entry, entry], judged)).toEqual(isFree ? ['7'] : []);
});
