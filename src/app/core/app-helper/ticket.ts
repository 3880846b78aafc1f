import { getCookieValue, setCookie } from './cookies';
import { getStorage, setStorage } from './local-store';
import { getQueryParamers, getTicketName, removeFromAddress, setQueryParamers } from './start-link';

/** This tab's ticket has ended, and the storage has another tab's ticket. This tab uses that one only after a reload. */
let isReplaced = false;

export function getTicket(): string | undefined {
  if (isReplaced) return '';
  const name = getTicketName();
  const ticket = getQueryParamers()[name] || getStorage(name) || getCookieValue(name);
  return ticket === 'null' ? '' : ticket;
}

export function setTicket(ticket: string): void {
  isReplaced = false;
  const name = getTicketName();
  setQueryParamers(name, ticket);
  setStorage(name, ticket);
  setCookie(name, ticket, 365);
  // Also if the ticket has not changed: the user may show or share the address.
  removeFromAddress(name);
}

/** Ends this tab's ticket, such as an expired one from a link. A different ticket in the storage is another tab's, and stays. */
export function endTicket(): void {
  const name = getTicketName();
  const stored = getStorage(name);
  if (!stored || stored === getTicket()) return setTicket('');
  setQueryParamers(name, '');
  isReplaced = true;
}
