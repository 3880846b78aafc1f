import { Routes } from '@angular/router';
import { accountRoutes } from '@app/account/account.routes';
import { bookingRoutes } from '@app/booking/booking.routes';
import { carRoutes } from '@app/car/car.routes';
import { flightRoutes } from '@app/flight/flight.routes';
import { flightDynamicRoutes } from '@app/flight-dynamic/flight-dynamic.routes';
import { flightGpRoutes } from '@app/flight-gp/flight-gp.routes';
import { homeRoutes, loadPage404, loadTabsPage } from '@app/home/home.routes';
import { hotelRoutes } from '@app/hotel/hotel.routes';
import { internationalFlightRoutes } from '@app/international-flight/international-flight.routes';
import { internationalHotelRoutes } from '@app/international-hotel/international-hotel.routes';
import { loginRoutes } from '@app/login/login.routes';
import { orderRoutes } from '@app/order/order.routes';
import { trainRoutes } from '@app/train/train.routes';
import { travelRoutes } from '@app/travel/travel.routes';
import { pageRoute } from '@app/core/routing/page-route';
import { ToDefaultRouteGuard } from '@app/core/routing/to-default-route.guard';

/** The first matching entry wins: "select-flight-city" always opens the picker for domestic flights. */
export const appRoutes: Routes = [
  ...carRoutes,
  ...loginRoutes,
  ...travelRoutes,
  ...flightRoutes,
  ...flightDynamicRoutes,
  ...flightGpRoutes,
  ...internationalFlightRoutes,
  ...accountRoutes,
  ...homeRoutes,
  ...bookingRoutes,
  ...orderRoutes,
  ...trainRoutes,
  ...hotelRoutes,
  ...internationalHotelRoutes,
  { path: '', pathMatch: 'full', loadComponent: loadTabsPage },
  pageRoute('**', [ToDefaultRouteGuard], loadPage404),
];
