import { maskNumber } from '@app/tmc/member/credential-rules';
import { CredentialsEntity } from '@app/tmc/models/credential.models';

/** A document that was typed in comes without the server's masked number. */
export const shownNumber = (document?: CredentialsEntity) =>
  document?.HideNumber || (document?.Number && maskNumber(document.Number));
