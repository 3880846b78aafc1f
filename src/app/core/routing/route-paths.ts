import { Route, Routes } from '@angular/router';
import { getStyle } from '../app-helper/style';
import { AppConfig } from '../config/app-config';
import { basePath } from './paths';

/** The entry of this path, at the top ("login") or inside the tab shell ("tabs/my"). */
export function findRoute(routes: Routes, path: string): Route | undefined {
  const [first, ...rest] = path.split('/');
  const route = routes.find((candidate) => candidate.path === first);
  return rest.length ? findRoute(route?.children ?? [], rest.join('/')) : route;
}

export const hasRoute = (routes: Routes, path: string) => !!findRoute(routes, path);

/** The path of the page's variant in the current style, if it has one. */
export function variantOf(routes: Routes, url: string): string | undefined {
  const variant = `${basePath(url)}_${getStyle() || AppConfig.defaultStyle}`;
  return hasRoute(routes, variant) ? variant : undefined;
}
