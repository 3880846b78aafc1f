import { isProtocolField, isProtocolFieldInAnyCase } from '../api/protocol-fields';

const wordsOf = (text: string) => text.toLowerCase().trim().split(/\s+/);

// One that only this user may have, such as a ticket, belongs into `SECRETS` of link-values.ts too: he may share the address.
const START_PARAMETERS = `
  ticket ticketName domain language style path unloginpath routehome unroutehome message isDebug tmcid openid
  wechatcode wechatminicode dingtalkcode wechatopenid wechatminiopenid dingtalkopenid wechatPayResultNumber
  IsForceBindMobile IsForceModifyPassword travelFormId travelNumber`;

const STORAGE_KEYS = `
  loginName loginToken isreadprivacy IsShowThirdPartyLogin apphcpversion pushDeviceToken madeUpDeviceNumber tts_enabled
  preferance_mode historyDomesticAirports historyInternationalAirports lostBookings shownOrders
  unconfirmedPayments`;

const OWN = new Set(wordsOf(START_PARAMETERS));
/** Names that a ticket can't have. Add each new start parameter and cookie, and each storage key without "_key" in it. */
const TAKEN = new Set([...OWN, ...wordsOf(STORAGE_KEYS)]);

/** Whether a start parameter is read by the app itself. Any other is meant for the page that the link names. */
export const isOwnParameter = (name: string) => OWN.has(name.toLowerCase()) || isProtocolField(name);

/**
 * Whether a link may choose this name for the ticket's start parameter, storage key and cookie.
 * If the name had another meaning, the app would send the ticket to the receiver of that value.
 */
export function canNameTicket(name: unknown): name is string {
  // With a space or "=" in the name, the cookie would get another name than the checked one.
  if (typeof name !== 'string' || !/^[\w.-]+$/.test(name) || name === 'null' || name in Object.prototype) return false;
  const lowerCase = name.toLowerCase();
  return !TAKEN.has(lowerCase) && !lowerCase.includes('_key') && !isProtocolFieldInAnyCase(name);
}
