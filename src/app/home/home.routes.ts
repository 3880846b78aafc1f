import { Route, Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const loadTabsPage = () => import('./pages/tabs/tabs.page').then((m) => m.TabsPage);
export const loadPage404 = () => import('./pages/page404/page404.page').then((m) => m.Page404Page);
const toHomeTab: Route = { path: '', redirectTo: '/tabs/tmc-home', pathMatch: 'full' };

export const homeRoutes: Routes = [
  {
    path: 'tabs',
    loadComponent: loadTabsPage,
    canActivateChild: [LoginGuard],
    children: [
      toHomeTab,
      pageRoute('tmc-home', [TmcGuard, StyleRouteGuard], () =>
        import('./pages/tmc-home/tmc-home.page').then((m) => m.TmcHomePage),
      ),
      pageRoute('tmc-home_en', [TmcGuard, StyleRouteGuard], () =>
        import('./pages/tmc-home/tmc-home-en.page').then((m) => m.TmcHomeEnPage),
      ),
      pageRoute('tmc-home_df', [TmcGuard, StyleRouteGuard], () =>
        import('./pages/tmc-home/tmc-home-df.page').then((m) => m.TmcHomeDfPage),
      ),
      pageRoute('my', [StyleRouteGuard], () => import('@app/account/pages/my/my.page').then((m) => m.MyPageDf)),
      pageRoute('my_en', [StyleRouteGuard], () => import('@app/account/pages/my/my-en.page').then((m) => m.MyEnPage)),
      pageRoute('trip', [], comingSoon),
    ],
  },
  toHomeTab,
  pageRoute('bulletin-list', [], comingSoon),
  pageRoute('view-bulletin-detail', [], comingSoon),
  pageRoute('message-list', [StyleRouteGuard], comingSoon),
  pageRoute('message-detail', [StyleRouteGuard], comingSoon),
  pageRoute('scan-result', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('open-url', [], () => import('./pages/open-url/open-url.page').then((m) => m.OpenUrlPage), {
    leaveGuard: true,
  }),
  pageRoute('open-my-calendar', [], comingSoon),
  pageRoute('qrscan', [], comingSoon),
  pageRoute('home', [], () => import('./pages/home/home.page').then((m) => m.HomePage)),
];
