import { maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity } from '@app/tmc/models/credential.models';

/** A typed-in document has no masked number, and the passenger selection puts the whole one in its place. */
export function shownNumber(document?: CredentialsEntity): string | undefined {
  const { Number, HideNumber } = document ?? {};
  return HideNumber && HideNumber !== Number ? HideNumber : Number && maskNumber(Number);
}
