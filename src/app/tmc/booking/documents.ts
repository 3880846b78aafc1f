import { CredentialsEntity, CredentialsType, isCredentialsType, isSameCredential } from '../models/credential.models';
import { PassengerBookInfo } from '../passengers/passenger-list';

/** The entry's document, which the server takes only with an account. */
export function credentialOf({ credential, passenger }: PassengerBookInfo): CredentialsEntity {
  return { ...credential, Account: credential?.Account ?? { Id: passenger?.AccountId } };
}

/** What can be chosen once the passenger's documents are known; the one that he came with stays in front. */
export function offeredCredentials(
  offered: readonly CredentialsEntity[],
  fetched: readonly CredentialsEntity[],
  hiddenTypes: readonly CredentialsType[],
): CredentialsEntity[] {
  const isFirst = (one: CredentialsEntity) => offered.length > 0 && isSameCredential(one, offered[0]);
  const all = fetched.length ? [...fetched.filter(isFirst), ...fetched.filter((one) => !isFirst(one))] : offered;
  return all.filter((one) => one.Number && !isCredentialsType(one, ...hiddenTypes));
}
