import { ApiService } from '@app/core/api/api.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { parseWebAddress } from '@app/core/routing/web-address';

/** The domain of the app's own server. */
export function ownDomain(): string {
  const { hostname } = new URL(AppHelper.getApiUrl());
  return AppConfig.apiUrl ? hostname : hostname.replace(/^(test\.)?app\./, '');
}

/** Whether the address lies on the domain or below it. */
export const isOnDomain = (domain: string, address: string) =>
  `.${parseWebAddress(address)?.hostname ?? ''}`.endsWith(`.${domain}`);

/** The hosts of the app's server and of all that its configuration names. */
export async function ownHosts(): Promise<string[]> {
  const api = AppHelper.getApiUrl();
  const config = await AppHelper.injector.get(ApiService).loadApiConfig();
  return [api, ...Object.values(config?.Urls ?? {})].map((base) => new URL(base ?? '', api).host);
}

/** Whether the page belongs to the travel company's own server. Such pages may get the login ticket. */
export async function isOwnPage(address: string): Promise<boolean> {
  if (isOnDomain(ownDomain(), address)) return true;
  const host = parseWebAddress(address)?.host;
  return !!host && (await ownHosts()).includes(host);
}
