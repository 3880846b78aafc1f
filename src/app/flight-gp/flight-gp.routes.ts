import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const flightGpRoutes: Routes = [
  pageRoute('search-flight-gp', [StyleRouteGuard, LoginGuard, TmcGuard, ConfirmInformationGuard], comingSoon, {
    leaveGuard: true,
  }),
  pageRoute('flight-gp-list', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-flight-city', [StyleRouteGuard], comingSoon),
  pageRoute('flight-gp-item-cabins', [TmcGuard, StyleRouteGuard], comingSoon),
  pageRoute('flight-gp-bookinfos', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('flight-gp-add-passenger', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('flight-gp-update-passenger', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-passenger-gp', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-flight-gp-bank', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('selected-confirm-bookinfos-gp', [StyleRouteGuard], comingSoon),
];
