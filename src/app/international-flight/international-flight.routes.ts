import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

const bookPage = () =>
  import('./pages/international-flight-book/international-flight-book-df.page').then(
    (m) => m.InternationalFlightBookDfPage,
  );
const reservePages = () => import('./pages/flight-ticket-reserve/flight-ticket-reserve.page');
const reservePage = () => reservePages().then((m) => m.FlightTicketReservePage);
const reserveEnPage = () => reservePages().then((m) => m.FlightTicketReserveEnPage);

export const internationalFlightRoutes: Routes = [
  pageRoute('search-international-flight', [StyleRouteGuard], () =>
    import('./pages/search-international-flight/search-international-flight.page').then(
      (m) => m.SearchInternationalFlightPage,
    ),
  ),
  pageRoute('search-international-flight_en', [StyleRouteGuard], () =>
    import('./pages/search-international-flight/search-international-flight-en.page').then(
      (m) => m.SearchInternationalFlightEnPage,
    ),
  ),
  pageRoute(
    'select-international-flight-city',
    [StyleRouteGuard],
    () =>
      import('./pages/select-international-flight-city/select-international-flight-city.page').then(
        (m) => m.SelectInternationalFlightCityPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-international-flight-city_en',
    [StyleRouteGuard],
    () =>
      import('./pages/select-international-flight-city/select-international-flight-city-en.page').then(
        (m) => m.SelectInternationalFlightCityEnPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute('international-flight-list', [StyleRouteGuard], () =>
    import('./pages/international-flight-list/international-flight-list.page').then(
      (m) => m.InternationalFlightListPage,
    ),
  ),
  pageRoute('international-flight-list_en', [StyleRouteGuard], () =>
    import('./pages/international-flight-list/international-flight-list-en.page').then(
      (m) => m.InternationalFlightListEnPage,
    ),
  ),
  pageRoute(
    'selected-trip-info',
    [StyleRouteGuard],
    () => import('./pages/selected-trip-info/selected-trip-info.page').then((m) => m.SelectedTripInfoPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'selected-trip-info_en',
    [StyleRouteGuard],
    () => import('./pages/selected-trip-info/selected-trip-info-en.page').then((m) => m.SelectedTripInfoEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute('flight-ticket-reserve', [StyleRouteGuard], reservePage),
  pageRoute('international-flight-book_df', [StyleRouteGuard], bookPage),
  pageRoute('international-flight-book', [StyleRouteGuard], bookPage),
  pageRoute('flight-ticket-reserve_en', [StyleRouteGuard], reserveEnPage),
];
