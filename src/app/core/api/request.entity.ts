import { getTimestamp } from '../app-helper/dates';
import { getDomain } from '../app-helper/server-address';
import { getQueryParamers, getTicketName } from '../app-helper/start-link';
import { getLanguage } from '../app-helper/style';
import { getTicket } from '../app-helper/ticket';
import { isProtocolFieldInAnyCase } from './protocol-fields';

/** Start parameters that `RequestEntity` leaves out, in lower case. */
export const PRIVATE_PARAMETERS = [
  'wechatcode',
  'wechatminicode',
  'dingtalkcode',
  'wechatopenid',
  'dingtalkopenid',
  'language',
  'ticket',
  'ticketname',
  'style',
  'path',
];

/** `domain` and the ticket are allowed: servers read these two in lower case too, and the app sends the same values. */
const mayTravel = (name: string) => !isProtocolFieldInAnyCase(name) || name === 'domain' || name === getTicketName();

/** The start parameters as request fields. Parameters of a link must not get into a request in any other way. */
export function startParameterFields(leftOut: readonly string[] = []): Record<string, string> {
  const entries = Object.entries(getQueryParamers())
    .filter(([name]) => mayTravel(name) && !leftOut.includes(name.toLowerCase()))
    .map(([name, value]) => [name, value ?? '']);
  return Object.fromEntries(entries);
}

/** Exactly one field carries the ticket: `Ticket`, or the one that `TicketName` names. */
export function ticketFields(): Record<string, string> {
  const name = getTicketName();
  const ticket = getTicket() ?? '';
  return name === 'ticket' ? { Ticket: ticket, TicketName: '' } : { Ticket: '', TicketName: name, [name]: ticket };
}

/** One server request. `ApiService` sends all fields except `Url` and `IsShowLoading`, also those that a caller adds. */
export class RequestEntity {
  [field: string]: unknown;

  Timestamp = getTimestamp();
  Language = getLanguage();
  Ticket = '';
  TicketName = '';
  Domain = getDomain();

  /** Family, controller and action, such as "TmcApiBookUrl-Flight-Book". */
  declare Method?: string;
  declare Data?: unknown;
  declare Version?: string;
  declare IsShowLoading?: boolean;
  declare LoadingMsg?: string;
  /** Seconds below 1000, else milliseconds. */
  declare Timeout?: number;
  declare IsShowMessage?: boolean;
  declare IsRedirctLogin?: boolean;
  declare IsRedirctNoAuthorize?: boolean;
  /** Go through the proxy even when the method's family has an address of its own. */
  declare IsForward?: boolean;
  declare Url?: string;
  declare Token?: string;

  constructor(fields: Partial<RequestEntity> = {}) {
    const parameters = startParameterFields([...PRIVATE_PARAMETERS, getTicketName().toLowerCase()]);
    Object.assign(this, parameters, ticketFields(), fields);
  }
}
