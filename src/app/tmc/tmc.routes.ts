import { Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { TmcGuard } from '@app/core/routing/tmc.guard';

export const tmcRoutes: Routes = [
  pageRoute('select-passenger', [LoginGuard, TmcGuard, StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-passenger_en', [LoginGuard, TmcGuard, StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-passenger-df', [LoginGuard, TmcGuard, StyleRouteGuard], comingSoon, { leaveGuard: true }),
];
