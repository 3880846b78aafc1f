import type { Params, Router } from '@angular/router';
import { EmbeddedPages } from '../embedded-page/embedded-pages.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { decode, splitAt } from '@app/core/routing/paths';
import { webAddressOf } from '@app/core/routing/web-address';
import { navigateInMini } from '@app/core/wechat/wechat-script';
import { checkLink } from './check-link';
import { vouchFor } from './outside-consent';

/** The JSON after "json://" in a link. */
interface JsonLink {
  checkUrl?: string;
  wechatMiniAppId?: string;
  wechatMiniPath?: string;
  title?: string;
  path?: string;
  url?: string;
  isBlank?: boolean;
  isOpenInAppBrowser?: boolean;
}

export async function followLink(router: Router, link: string, parameters: Params): Promise<boolean> {
  return /^json:\/\//i.test(link) ? followJsonLink(router, link, parameters) : openTarget(router, link, parameters);
}

async function followJsonLink(router: Router, text: string, given: Params): Promise<boolean> {
  const link = parseJsonLink(text);
  const additions = link.checkUrl ? await checkLink(link.checkUrl, given) : {};
  if (!additions) return false;
  const parameters = { ...given, ...additions };

  if (AppHelper.isWechatMini() && link.wechatMiniAppId && link.wechatMiniPath) {
    await navigateInMini(otherMiniProgramPage(link, parameters));
    return true;
  }
  if (link.path) return openPath(router, link.path, parameters);
  for (const name of ['isBlank', 'isOpenInAppBrowser'] as const) {
    if (name in link) parameters[name] = link[name];
  }
  return openTarget(router, link.url ?? '', parameters);
}

function parseJsonLink(text: string): JsonLink {
  try {
    return { ...JSON.parse(text.replace('json://', '')) };
  } catch {
    return {};
  }
}

// The values are not encoded, because the mini program passes them on unchanged.
function otherMiniProgramPage({ wechatMiniAppId, wechatMiniPath, title }: JsonLink, parameters: Params): string {
  const own = { appId: wechatMiniAppId, jumpWechatMiniPath: wechatMiniPath, title };
  const pairs = [...Object.entries(own), ...Object.entries(parameters)];
  return `/pages/jump/index?${pairs.map(([name, value]) => `${name}=${value ?? ''}`).join('&')}`;
}

async function openTarget(router: Router, link: string, parameters: Params): Promise<boolean> {
  if (/^path:\/\//i.test(link)) return openPath(router, link.slice('path://'.length), parameters);
  const url = webAddressOf(link);
  if (url) await openWebPage(router, url, parameters);
  return !!url;
}

async function openPath(router: Router, path: string, parameters: Params): Promise<boolean> {
  const [route, query = ''] = decode(path).toLowerCase().split('?');
  const pairs = query.split('&').map((piece) => splitAt(piece, '='));
  const queryParams = { ...parameters, ...Object.fromEntries(pairs.filter(([name]) => name)) };
  vouchFor(queryParams['url']);
  await router.navigate([route], { queryParams });
  return true;
}

async function openWebPage(router: Router, url: string, parameters: Params): Promise<unknown> {
  if (AppHelper.isApp() && parameters['isOpenInAppBrowser']) return AppHelper.openInAppBrowser(url);
  if (AppHelper.isH5() && parameters['isBlank']) return AppHelper.openWindow(url);
  // The link is handled as soon as the modal opens, so this does not wait until it closes.
  if (parameters['isOpenAsModal']) return void AppHelper.injector.get(EmbeddedPages).open({ url, namedBy: 'us' });
  vouchFor(url);
  const queryParams = { ...parameters, url, isHideTitle: parameters['isHideTitle'] ?? true };
  return router.navigate(['open-url'], { queryParams });
}
