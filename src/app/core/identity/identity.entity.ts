export interface IdentityNumbers {
  HrId?: string;
  /** The client company. */
  TmcId?: string;
  /** Only an agent of the travel agency has one. */
  AgentId?: string;
  [name: string]: string | undefined;
}

/** The logged-in user. At start, only the ticket and the stored login name are known. */
export class IdentityEntity {
  Id?: string;
  Name?: string;
  Ticket?: string;
  IsShareTicket?: boolean;
  Numbers?: IdentityNumbers;
  /** In login answers: the token with which this device logs in again. */
  Token?: string;
  WebTicket?: string;
}

export function isLoggedIn(identity: IdentityEntity | null | undefined): boolean {
  return !!identity?.Ticket && !!identity.Id && String(identity.Id) !== '0';
}

/** The id of the user's company. Empty if there is none, which the server may also write as "0". */
export function companyOf(identity: IdentityEntity | null | undefined): string {
  const id = String(identity?.Numbers?.TmcId ?? '');
  return id === '0' ? '' : id;
}

/** The user's key. The same person at another company counts as another user. Empty if nobody is logged in. */
export const userOf = (identity: IdentityEntity | null | undefined) =>
  isLoggedIn(identity) ? `${identity?.Id}|${companyOf(identity)}` : '';
