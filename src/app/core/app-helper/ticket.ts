import { getCookieValue, setCookie } from './cookies';
import { getStorage, setStorage } from './local-store';
import { getQueryParamers, setQueryParamers } from './start-parameters';
import { canNameTicket } from './ticket-names';

export function getTicketName(): string {
  const names = [getQueryParamers()['ticketName'], getStorage('ticketName'), getCookieValue('ticketName')];
  return names.find(canNameTicket) ?? 'ticket';
}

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
  removeFromAddress(name);
}

// A reload would read the link's ticket again and undo the login or logout that replaced it.
function removeFromAddress(name: string): void {
  const pieces = location.search.slice(1).split('&');
  const rest = pieces.filter((piece) => !piece.startsWith(`${name}=`));
  if (rest.length === pieces.length) return;
  history.replaceState(
    history.state,
    '',
    location.pathname + (rest.length ? `?${rest.join('&')}` : '') + location.hash,
  );
}
