export interface IdentityNumbers {
  HrId?: string;
  /** The client company. */
  TmcId?: string;
  /** Only an agent of the travel agency has one. */
  AgentId?: string;
  [name: string]: string | undefined;
}

/** Who is logged in. At start only the ticket and the stored login name are known. */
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

/** Empty for none, which may also come as "0". */
export function companyOf(identity: IdentityEntity | null | undefined): string {
  const id = String(identity?.Numbers?.TmcId ?? '');
  return id === '0' ? '' : id;
}

/** Names the user and the company that he works for: another company is as good as another user. Empty for nobody. */
export const userOf = (identity: IdentityEntity | null | undefined) =>
  isLoggedIn(identity) ? `${identity?.Id}|${companyOf(identity)}` : '';
