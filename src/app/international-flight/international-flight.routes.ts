import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const internationalFlightRoutes: Routes = [
  pageRoute('search-international-flight', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('search-international-flight_en', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-international-flight-city', [StyleRouteGuard], comingSoon),
  pageRoute('select-international-flight-city_en', [StyleRouteGuard], comingSoon),
  pageRoute('international-flight-list', [StyleRouteGuard], comingSoon),
  pageRoute('international-flight-list_en', [StyleRouteGuard], comingSoon),
  pageRoute('selected-trip-info', [StyleRouteGuard], comingSoon),
  pageRoute('selected-trip-info_en', [StyleRouteGuard], comingSoon),
  pageRoute('flight-ticket-reserve', [StyleRouteGuard], comingSoon),
  pageRoute('international-flight-book_df', [StyleRouteGuard], comingSoon),
  pageRoute('international-flight-book', [StyleRouteGuard], comingSoon),
  pageRoute('flight-ticket-reserve_en', [StyleRouteGuard], comingSoon),
];
