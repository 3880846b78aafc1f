import { AppHelper } from '@app/core/app-helper/app-helper';
import { withQuery } from '@app/core/routing/paths';
import { isServerItself } from '@app/shared/links/own-server';

/** Lets a page of the app's own server know who reads it. Every other address stays as it is. */
export function appenTicket(address: string): string {
  const [name, ticket] = [AppHelper.getTicketName().toLowerCase(), AppHelper.getTicket()];
  if (!ticket || !isServerItself(address) || address.includes(name)) return address;
  return withQuery(address, `${name}=${encodeURIComponent(ticket)}`);
}
