import { getCookieValue, setCookie } from './cookies';
import { getStorage, setStorage } from './local-store';
import { getQueryParamers, getTicketName, removeFromAddress, setQueryParamers } from './start-link';

export function getTicket(): string | undefined {
  const name = getTicketName();
  const ticket = getQueryParamers()[name] || getStorage(name) || getCookieValue(name);
  return ticket === 'null' ? '' : ticket;
}

export function setTicket(ticket: string): void {
  const name = getTicketName();
  setQueryParamers(name, ticket);
  setStorage(name, ticket);
  setCookie(name, ticket, 365);
  // Also an unchanged one: the address may be shown or passed on.
  removeFromAddress(name);
}
