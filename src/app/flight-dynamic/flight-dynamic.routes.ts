import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const flightDynamicRoutes: Routes = [
  pageRoute('search-flight-dynamic', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], () =>
    import('./pages/search-flight-dynamic/search-flight-dynamic.page').then((m) => m.SearchFlightDynamicPage),
  ),
  pageRoute('flight-dynamic-info', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], () =>
    import('./pages/flight-dynamic-info/flight-dynamic-info.page').then((m) => m.FlightDynamicInfoPage),
  ),
  pageRoute('flight-dynamic-list', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], () =>
    import('./pages/flight-dynamic-list/flight-dynamic-list.page').then((m) => m.FlightDynamicListPage),
  ),
  pageRoute('flight-dynamic-preorder', [StyleRouteGuard, LoginGuard], () =>
    import('./pages/flight-dynamic-preorder/flight-dynamic-preorder.page').then((m) => m.FlightDynamicPreorderPage),
  ),
  pageRoute(
    'select-flight-dynamic-city',
    [StyleRouteGuard],
    () =>
      import('@app/flight/pages/select-flight-city/select-flight-city.page').then((m) => m.SelectFlightDynamicCityPage),
    { needsPageBeneath: true },
  ),
  pageRoute('flight-dynamic-details', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], () =>
    import('./pages/flight-dynamic-details/flight-dynamic-details.page').then((m) => m.FlightDynamicDetailsPage),
  ),
];
