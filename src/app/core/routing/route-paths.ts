import { CanActivateChildFn, Route, Routes } from '@angular/router';
import { getStyle } from '../app-helper/style';
import { AppConfig } from '../config/app-config';
import { basePath } from './paths';

const GROUP_SIZE = 15;

/**
 * Puts the named pages into groups that the router can skip as a whole, and keeps their order. Otherwise the router would try
 * each of hundreds of entries and throw an error at each miss, which delays every navigation. `guard` runs before the guards of
 * each named page.
 */
export function grouped(routes: Routes, guard: CanActivateChildFn = () => true): Routes {
  const isNamed = ({ path }: Route) => !!path && path !== '**';
  const named = routes.filter(isNamed);
  const groups: Routes = [];
  while (named.length) {
    const children = named.splice(0, GROUP_SIZE);
    const holds = (name?: string) => children.some(({ path }) => path === name);
    const matcher: Route['matcher'] = (segments) => (holds(segments.at(0)?.path) ? { consumed: [] } : null);
    groups.push({ matcher, canActivateChild: [guard], children });
  }
  return [...groups, ...routes.filter((route) => !isNamed(route))];
}

/** The entry of this path, at the top ("login") or inside the tab shell ("tabs/my"). */
export function findRoute(routes: Routes, path: string): Route | undefined {
  const [first, ...rest] = path.split('/');
  const entries = routes.flatMap((entry) => (entry.matcher ? (entry.children ?? []) : entry));
  const route = entries.find((candidate) => candidate.path === first);
  return rest.length ? findRoute(route?.children ?? [], rest.join('/')) : route;
}

export const hasRoute = (routes: Routes, path: string) => !!findRoute(routes, path);

/** The path of the page's variant in the current style, if it has one. */
export function variantOf(routes: Routes, url: string): string | undefined {
  const variant = `${basePath(url)}_${getStyle() || AppConfig.defaultStyle}`;
  return hasRoute(routes, variant) ? variant : undefined;
}
