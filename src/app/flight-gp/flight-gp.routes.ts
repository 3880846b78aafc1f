import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const flightGpRoutes: Routes = [
  pageRoute(
    'search-flight-gp',
    [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard],
    () => import('./pages/search-flight-gp/search-flight-gp.page').then((m) => m.SearchFlightGpPage),
    { leaveGuard: true },
  ),
  pageRoute(
    'flight-gp-list',
    [StyleRouteGuard],
    () => import('./pages/flight-gp-list/flight-gp-list.page').then((m) => m.FlightGpListPage),
    { leaveGuard: true },
  ),
  pageRoute('select-flight-city', [StyleRouteGuard], () =>
    import('./pages/select-flight-city-gp/select-flight-city-gp.page').then((m) => m.SelectFlightCityGpPage),
  ),
  pageRoute('flight-gp-item-cabins', [TmcGuard, StyleRouteGuard], () =>
    import('./pages/flight-gp-item-cabins/flight-gp-item-cabins.page').then((m) => m.FlightGpItemCabinsPage),
  ),
  pageRoute('flight-gp-bookinfos', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('flight-gp-add-passenger', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('flight-gp-update-passenger', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-passenger-gp', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-flight-gp-bank', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute(
    'selected-confirm-bookinfos-gp',
    [StyleRouteGuard],
    () =>
      import('./pages/selected-confirm-bookinfos-gp/selected-confirm-bookinfos-gp.page').then(
        (m) => m.SelectedConfirmBookInfosGpPage,
      ),
    { leaveGuard: true },
  ),
];
