import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const flightGpRoutes: Routes = [
  pageRoute('search-flight-gp', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], () =>
    import('./pages/search-flight-gp/search-flight-gp.page').then((m) => m.SearchFlightGpPage),
  ),
  pageRoute('flight-gp-list', [StyleRouteGuard], () =>
    import('./pages/flight-gp-list/flight-gp-list.page').then((m) => m.FlightGpListPage),
  ),
  pageRoute(
    'select-flight-city',
    [StyleRouteGuard],
    () => import('./pages/select-flight-city-gp/select-flight-city-gp.page').then((m) => m.SelectFlightCityGpPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'flight-gp-item-cabins',
    [TmcGuard, StyleRouteGuard],
    () => import('./pages/flight-gp-item-cabins/flight-gp-item-cabins.page').then((m) => m.FlightGpItemCabinsPage),
    { needsPageBeneath: true },
  ),
  pageRoute('flight-gp-bookinfos', [StyleRouteGuard], () =>
    import('./pages/flight-gp-bookinfos/flight-gp-bookinfos.page').then((m) => m.FlightGpBookinfosPage),
  ),
  pageRoute(
    'flight-gp-add-passenger',
    [StyleRouteGuard],
    () =>
      import('./pages/flight-gp-add-passenger/flight-gp-add-passenger.page').then((m) => m.FlightGpAddPassengerPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'flight-gp-update-passenger',
    [StyleRouteGuard],
    () =>
      import('./pages/flight-gp-update-passenger/flight-gp-update-passenger.page').then(
        (m) => m.FlightGpUpdatePassengerPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-passenger-gp',
    [StyleRouteGuard],
    () => import('./pages/select-passenger-gp/select-passenger-gp.page').then((m) => m.SelectPassengerGpPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-flight-gp-bank',
    [StyleRouteGuard],
    () => import('./pages/select-flight-gp-bank/select-flight-gp-bank.page').then((m) => m.SelectFlightGpBankPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'selected-confirm-bookinfos-gp',
    [StyleRouteGuard],
    () =>
      import('./pages/selected-confirm-bookinfos-gp/selected-confirm-bookinfos-gp.page').then(
        (m) => m.SelectedConfirmBookInfosGpPage,
      ),
    { needsPageBeneath: true },
  ),
];
