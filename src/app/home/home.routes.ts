import { Route, Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';
import { OpenUrlPageGuard } from './pages/open-url/open-url-page.guard';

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
      pageRoute('trip', [], () => import('./pages/trip/trip.page').then((m) => m.TripPage)),
    ],
  },
  toHomeTab,
  pageRoute('bulletin-list', [], () =>
    import('./pages/bulletin-list/bulletin-list.page').then((m) => m.BulletinListPage),
  ),
  pageRoute('view-bulletin-detail', [], () =>
    import('./pages/view-bulletin-detail/view-bulletin-detail.page').then((m) => m.ViewDetailPage),
  ),
  pageRoute('message-list', [StyleRouteGuard], () =>
    import('./pages/message-list/message-list.page').then((m) => m.MessageListPage),
  ),
  pageRoute('message-detail', [StyleRouteGuard], () =>
    import('./pages/message-detail/message-detail.page').then((m) => m.MessageDetailPage),
  ),
  pageRoute('scan-result', [StyleRouteGuard], () =>
    import('./pages/scan-result/scan-result.page').then((m) => m.ScanResultPage),
  ),
  pageRoute('open-url', [OpenUrlPageGuard], () => import('./pages/open-url/open-url.page').then((m) => m.OpenUrlPage)),
  pageRoute('open-my-calendar', [], () =>
    import('./pages/open-my-calendar/open-my-calendar.page').then((m) => m.OpenMyCalendarPage),
  ),
  pageRoute('qrscan', [], () => import('./pages/qrscan/qrscan.page').then((m) => m.QrscanPage)),
  pageRoute('home', [], () => import('./pages/home/home.page').then((m) => m.HomePage)),
];
