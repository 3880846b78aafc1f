import { decode, splitAt, withQuery } from '../routing/paths';
import { copySessionToHistory, readCopy, readSession, turnSession, writeSession } from '../storage/session-store';
import { getCookieValue } from './cookies';
import { uuid } from './identifiers';

/** They tell whose WeChat pays. */
const OPEN_IDS = ['wechatopenid', 'wechatminiopenid'];
const SECRETS = [...OPEN_IDS, 'openid', 'dingtalkopenid', 'ticket', 'wechatcode', 'wechatminicode', 'dingtalkcode'];

/** `first-screens.mjs` looks for a ticket in this entry. */
const LINK_VALUES = 'link_values';

/** What the start link has brought for the traveller alone: whoever is sent a page must not get it with the address. */
interface LinkValues {
  values: Parameters;
  /**
   * Where the app starts with these values. Kept until its first page is shown: before that, the history can't tell a reload from
   * a new link.
   */
  address?: string;
  /** Tells this link from the others of the same window. */
  linkId: string;
  /** What those have brought, for who steps back to one. */
  others?: Record<string, Parameters>;
}

type Parameters = Record<string, string>;

/** Of the link that has started this page. The window may have turned to another one while the browser kept the page aside. */
let ownLinkId: string;

const readLinkValues = () => readSession<LinkValues>(LINK_VALUES);

/** Sets aside what the tab's former link was left with, and gives what an earlier load has kept of this one. */
export function turnToLink(address: string, isReload: boolean): Parameters {
  const kept = readLinkValues();
  // The history's copy only tells which link this entry belongs to: its values may have been used up since, on another entry.
  const own = isReload ? (readCopy<LinkValues>(LINK_VALUES) ?? kept) : kept?.address === address && kept;
  turnTo(own ? own.linkId : uuid());
  settleLinkValues();
  return readLinkValues()?.values ?? {};
}

function turnTo(linkId: string): void {
  ownLinkId = linkId;
  const kept = readLinkValues();
  if (kept?.linkId === linkId) return;
  const links = { ...kept?.others };
  // No entry leads back to a link whose first page has never come.
  if (kept && !kept.address && Object.keys(kept.values).length) links[kept.linkId] = kept.values;
  const { [linkId]: values = {}, ...others } = links;
  writeSession(LINK_VALUES, { linkId, values, others });
  turnSession(kept?.linkId, linkId);
}

/** For a page that the browser has kept aside, and now shows again without a new start. */
export function resumeLink(): void {
  turnTo(ownLinkId);
  copySessionToHistory();
}

export function forgetLinkValue(name: string): void {
  const kept = readLinkValues();
  if (!kept?.values[name]) return;
  const rest = Object.entries(kept.values).filter(([other]) => other !== name);
  writeSession(LINK_VALUES, { ...kept, values: Object.fromEntries(rest) });
  // When the browser has emptied the store, an old copy would bring it back.
  copySessionToHistory();
}

/** For a change of the address before the first page is shown: until then, the values are found by it. */
export function moveLinkValues(address: string): void {
  const kept = readLinkValues();
  if (kept?.address) writeSession(LINK_VALUES, { ...kept, address });
}

/** Once the first page is shown, the history's state tells a reload from a new link, and the address is no longer needed. */
export function settleLinkValues(): void {
  const kept = readLinkValues();
  if (history.state && kept?.address) writeSession(LINK_VALUES, { ...kept, address: undefined });
}

/**
 * Chats are full of shared pages with the sender's open id in the address, but mostly no ticket. The receiver's own is in his cookie.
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
  const kept = readLinkValues();
  writeSession(LINK_VALUES, { ...kept, values: { ...kept?.values, ...ids }, address });
  return readLinkValues() ? ids : {};
}

/**
 * Keeps the secrets and gives the address to load in place of this one. Gives none if there are no secrets, if the browser
 * forbids to keep them, or if the last such address has led back here, as a host may do that wants a ticket.
 */
export function hideSecrets(address: string, found: Parameters, ticketName: string): string | undefined {
  const values = pick([...SECRETS, ticketName], found, ticketName);
  const names = Object.keys(values);
  if (!names.length || readLinkValues()?.address) return undefined;
  const bareAddress = addressWithout(names, address);
  turnTo(uuid());
  writeSession(LINK_VALUES, { ...readLinkValues(), values, address: bareAddress });
  return readLinkValues() ? bareAddress : undefined;
}

/** An address that starts the app anew, as if these parameters had never been in it. */
export function addressWithout(names: string[], address: string): string {
  const [link, page] = splitAt(address, '#');
  const [bareLink, barePage] = [link, page].map((half) => names.reduce(withoutParameter, half));
  // If it differed from the present address only behind the "#", nothing would load. If it differed only there from the page
  // before, WebKit would later step back to that without loading it: the page loaded now would stay, with all that it knows.
  const isTaken = [link, document.referrer].includes(bareLink);
  const newLink = isTaken ? withQuery(bareLink, '&') : bareLink;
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
