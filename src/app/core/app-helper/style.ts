import { normalizePath, splitAt, styledPath } from '../routing/paths';
import { getStoredText, setStorage } from './local-store';
import { isApp } from './platform';
import { getQueryParamers, isReload, setQueryParamers } from './start-link';

export const getStyle = (): string => getQueryParamers()['style'] || getStoredText('style');

export function setStyle(style = ''): void {
  setQueryParamers('style', style);
  setStorage('style', style);
}

// Unlike the style, the stored language has priority over the link's.
export const getLanguage = (): string => getStoredText('language') || getQueryParamers()['language'] || '';

export const getNormalizedPath = normalizePath;

/** The route of a page in the current style, without its query: "login" gives "/login_df". */
export const getRoutePath = (path: string) => styledPath(path, getStyle());

/** Like `getRoutePath`, but with the page's query. */
export function getRouteAddress(address: string): string {
  const [path] = address.split(/[?;]/);
  // Pages with route parameters have no variants.
  return address[path.length] === ';' ? address : getRoutePath(path) + address.slice(path.length);
}

/** Sets the start path. In a browser, only the link decides the style. */
export function processPath(address = location.href): void {
  const parameters = getQueryParamers();
  if (!isApp()) setStyle(parameters['style']);
  parameters['path'] ||= isReload() ? '' : splitAt(address, '#')[1];
  const [flag, path] = (parameters['unroutehome'] ?? '').split('#');
  if (path !== undefined && /true/i.test(flag)) Object.assign(parameters, { unroutehome: flag, path });
  parameters['path'] = normalizePath(parameters['path']);
}
