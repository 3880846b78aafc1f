import { decode, splitAt, withQuery } from '../routing/paths';
import { copySessionToHistory, readSession, reviveSession, writeSession } from '../storage/session-store';
import { getCookieValue } from './cookies';

/** They tell whose WeChat pays. */
const OPEN_IDS = ['wechatopenid', 'wechatminiopenid'];
const SECRETS = [...OPEN_IDS, 'openid', 'dingtalkopenid', 'ticket', 'wechatcode', 'wechatminicode', 'dingtalkcode'];

/** `first-screens.mjs` looks for a ticket in this entry. */
const LINK_VALUES = 'link_values';

/** What the start link has brought for the traveller alone: whoever is sent a page must not get it with the address. */
interface LinkValues {
  values: Record<string, string>;
  /** Where the app starts with them. Until its first page is there, the history can't tell a reload from a new link. */
  address?: string;
}

type Parameters = Record<string, string>;

const readLinkValues = () => readSession<LinkValues>(LINK_VALUES);

/** What an earlier load has kept of this link. */
export function recallLinkValues(address: string, isReload: boolean): Parameters {
  // Who steps back from another link comes to an entry that still has them.
  if (isReload && !readLinkValues()) reviveSession(LINK_VALUES);
  settleLinkValues();
  const kept = readLinkValues();
  if (kept && (isReload || kept.address === address)) return kept.values;
  writeSession(LINK_VALUES, null);
  return {};
}

export function forgetLinkValue(name: string): void {
  const kept = readLinkValues();
  if (!kept?.values[name]) return;
  const rest = Object.entries(kept.values).filter(([other]) => other !== name);
  writeSession(LINK_VALUES, rest.length ? { ...kept, values: Object.fromEntries(rest) } : null);
  // From an old copy, a reload could bring it back.
  copySessionToHistory();
}

/** The start's address has changed before its first page is there. */
export function moveLinkValues(address: string): void {
  const kept = readLinkValues();
  if (kept?.address) writeSession(LINK_VALUES, { ...kept, address });
}

/** From its first page on, the start leaves a state in the history, which no new link has. */
export function settleLinkValues(): void {
  const kept = readLinkValues();
  if (history.state && kept?.address) writeSession(LINK_VALUES, { values: kept.values });
}

/**
 * Pages that a former version shared have the sender's open id in the address, but mostly no ticket. The receiver's own is in his
 * cookie.
 */
const ownOpenId = (name: string, found: Parameters, hasTicket: boolean) =>
  (!hasTicket && OPEN_IDS.includes(name) && getCookieValue(name)) || found[name];

const pick = (names: string[], found: Parameters, ticketName: string): Parameters =>
  Object.fromEntries(
    names.filter((name) => found[name]).map((name) => [name, ownOpenId(name, found, !!found[ticketName])]),
  );

/** Gives the open ids, and nothing where the browser forbids to keep them: then they must stay in the address. */
export function keepOpenIds(found: Parameters, ticketName: string, address?: string): Parameters {
  const ids = pick(OPEN_IDS, found, ticketName);
  if (!Object.keys(ids).length) return ids;
  writeSession(LINK_VALUES, { values: { ...readLinkValues()?.values, ...ids }, address });
  return readLinkValues() ? ids : {};
}

/**
 * Keeps all that is secret and gives the address to load in place of this one, if there is anything to win: not when the browser
 * forbids to keep it, nor when the former such address has led back here, as a host may do that wants a ticket.
 */
export function hideSecrets(address: string, found: Parameters, ticketName: string): string | undefined {
  const values = pick([...SECRETS, ticketName], found, ticketName);
  const names = Object.keys(values);
  if (!names.length || readLinkValues()?.address) return undefined;
  const bareAddress = addressWithout(names, address);
  writeSession(LINK_VALUES, { values, address: bareAddress });
  return readLinkValues() ? bareAddress : undefined;
}

/** An address that starts the app anew, as if these parameters had never been in it. */
export function addressWithout(names: string[], address: string): string {
  const [link, page] = splitAt(address, '#');
  const [bareLink, barePage] = [link, page].map((half) => names.reduce(withoutParameter, half));
  // One that differs only behind the "#" would load nothing.
  const newLink = bareLink === link ? withQuery(link, '&') : bareLink;
  return new URL(barePage ? `${newLink}#${barePage}` : newLink).href;
}

/** Takes the half of an address before or after its "#". */
export function withoutParameter(half: string, name: string): string {
  const [path, query] = splitAt(half, '?');
  const rest = query
    .split('&')
    .flatMap((piece) => pieceWithout(piece, name))
    .join('&');
  if (rest === query) return half;
  return rest ? `${path}?${rest}` : path;
}

/** A link that was encoded on its way may hold several parameters in one piece, as `parametersOf` reads it. */
function pieceWithout(piece: string, name: string): string | string[] {
  const parameters = decode(piece).split('&');
  const rest = parameters.filter((parameter) => !parameter.toLowerCase().startsWith(`${name.toLowerCase()}=`));
  if (rest.length === parameters.length) return piece;
  return rest.map((parameter) => encodeURIComponent(parameter).replace('%3D', '='));
}
