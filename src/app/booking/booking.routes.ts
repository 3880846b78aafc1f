import { Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const bookingRoutes: Routes = [
  pageRoute(
    'select-passenger',
    [LoginGuard, TmcGuard, StyleRouteGuard],
    () => import('./pages/select-passenger/select-passenger.page').then((m) => m.SelectPassengerPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-passenger_en',
    [LoginGuard, TmcGuard, StyleRouteGuard],
    () => import('./pages/select-passenger/select-passenger-en.page').then((m) => m.SelectPassengerEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-passenger-df',
    [LoginGuard, TmcGuard, StyleRouteGuard],
    () => import('./pages/select-passenger/select-passenger-df.page').then((m) => m.SelectPassengerDfPage),
    { needsPageBeneath: true },
  ),
];
