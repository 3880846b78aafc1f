import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const flightDynamicRoutes: Routes = [
  pageRoute('search-flight-dynamic', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], comingSoon, {
    leaveGuard: true,
  }),
  pageRoute('flight-dynamic-info', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], comingSoon, {
    leaveGuard: true,
  }),
  pageRoute('flight-dynamic-list', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], comingSoon, {
    leaveGuard: true,
  }),
  pageRoute('flight-dynamic-preorder', [StyleRouteGuard, LoginGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-flight-dynamic-city', [StyleRouteGuard], comingSoon),
  pageRoute('flight-dynamic-details', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], comingSoon, {
    leaveGuard: true,
  }),
];
