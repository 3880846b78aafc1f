import { Routes } from '@angular/router';

/** Whether the table has a page of this path, at the top ("login") or inside the tab shell ("tabs/my"). */
export function hasRoute(routes: Routes, path: string): boolean {
  const [first, ...rest] = path.split('/');
  const route = routes.find((candidate) => candidate.path === first);
  return rest.length ? hasRoute(route?.children ?? [], rest.join('/')) : !!route;
}
