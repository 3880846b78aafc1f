import { ApiService } from '@app/core/api/api.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { parseWebAddress } from '@app/core/routing/web-address';

/** The domain of the app's server: one from the settings, or the server's full host name if none of them matches. */
export function ownDomain(): string {
  const api = AppHelper.getApiUrl();
  const domains = Object.values(AppConfig.appDomain).map((domain) => hostOf(`http://${domain}`));
  const own = domains.filter((domain) => isOnDomain(domain, api)).sort((one, other) => other.length - one.length);
  return own[0] || hostOf(api);
}

const hostOf = (address: string) => parseWebAddress(address)?.hostname ?? '';

/** Whether the address lies on the domain or below it. */
export const isOnDomain = (domain: string, address: string) => `.${hostOf(address)}`.endsWith(`.${domain}`);

/**
 * Whether the address has the same host and protocol as the app's requests. Of all addresses from messages and scans, only these
 * get the ticket.
 */
export function isServerItself(text: string): boolean {
  const [address, api] = [parseWebAddress(text), parseWebAddress(AppHelper.getApiUrl())];
  return !!address && address.hostname === api?.hostname && address.protocol === api.protocol;
}

/** The hosts of the app's server and of all that its configuration names. */
export async function ownHosts(): Promise<string[]> {
  const api = AppHelper.getApiUrl();
  const config = await AppHelper.injector.get(ApiService).loadApiConfig();
  return [api, ...Object.values(config?.Urls ?? {})].map((base) => new URL(base ?? '', api).host);
}

/** Whether the page belongs to the travel company, on any host that its server names. */
export async function isOwnPage(address: string): Promise<boolean> {
  if (isOnDomain(ownDomain(), address)) return true;
  const host = parseWebAddress(address)?.host;
  return !!host && (await ownHosts()).includes(host);
}
