import { AppConfig } from '@app/core/config/app-config';
import { withQuery } from '@app/core/routing/paths';
import { webAddressOf } from '@app/core/routing/web-address';

/** The domain of the app's own server. */
export function ownDomain(): string {
  const { hostname } = new URL(AppConfig.getApiUrl());
  return AppConfig.apiUrl ? hostname : hostname.replace(/^(test\.)?app\./, '');
}

function isOn(domain: string, address: string): boolean {
  try {
    return `.${new URL(address).hostname}`.endsWith(`.${domain}`);
  } catch {
    return false;
  }
}

/** The page on which a task is decided. Only the app's own domain gets the ticket; never log the result. */
export function getTaskHandleUrl(
  taskUrl: string | undefined,
  { taskid, ticket, lang }: Record<'taskid' | 'ticket' | 'lang', string>,
  domain: string,
): string {
  const address = webAddressOf(taskUrl);
  if (!address) return '';
  const values = { taskid, ...(isOn(domain, address) && { ticket }), isApp: 'true', lang };
  const parameters = Object.entries(values).map(([name, value]) => `${name}=${encodeURIComponent(value)}`);
  return withQuery(address, parameters.join('&'));
}
