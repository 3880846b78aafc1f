import { AppHelper } from '@app/core/app-helper/app-helper';
import { withQuery } from '@app/core/routing/paths';
import { isServerItself } from '@app/shared/links/own-server';

/** Adds the user's ticket to an address of the app's own server. Other addresses stay unchanged. */
export function appenTicket(address: string): string {
  const [name, ticket] = [AppHelper.getTicketName().toLowerCase(), AppHelper.getTicket()];
  if (!ticket || !isServerItself(address) || address.includes(name)) return address;
  return withQuery(address, `${name}=${encodeURIComponent(ticket)}`);
}
