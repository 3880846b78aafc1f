import type { Params, Router } from '@angular/router';
import { isEnglish } from '../language/language';
import { holders } from './holders';
import { getApiUrl } from './server-address';

/**
 * Follows a web, "path://" or "json://" link and tells whether it was handled.
 * `parameters` become the next page's query; `isHideTitle`, `isBlank`, `isOpenInAppBrowser` and `isOpenAsModal` steer web links.
 */
export async function jump(
  router: Router,
  link: string | null | undefined,
  parameters?: Params | null,
): Promise<boolean> {
  if (!link) return false;
  const { followLink } = await import('@app/shared/links/follow-link');
  return followLink(router, link, { ...parameters });
}

export function openPrivacyPage(): Promise<boolean> {
  const title = isEnglish() ? 'Privacy Policy' : '隐私政策';
  return holders.Router.navigate(['open-url'], { queryParams: { url: `${getApiUrl()}/privacy.html`, title } });
}
