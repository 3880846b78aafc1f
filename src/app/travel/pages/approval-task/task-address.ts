import { withQuery } from '@app/core/routing/paths';
import { webAddressOf } from '@app/core/routing/web-address';
import { isOnDomain } from '@app/shared/links/own-server';

/** The page on which a task is decided. Only the app's own domain gets the ticket; never log the result. */
export function getTaskHandleUrl(
  taskUrl: string | undefined,
  { taskid, ticket, lang }: Record<'taskid' | 'ticket' | 'lang', string>,
  domain: string,
): string {
  const address = webAddressOf(taskUrl);
  if (!address) return '';
  const values = { taskid, ...(isOnDomain(domain, address) && { ticket }), isApp: 'true', lang };
  const parameters = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return withQuery(address, parameters.join('&'));
}
