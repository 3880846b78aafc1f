import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const internationalHotelRoutes: Routes = [
  pageRoute('international-hotel-list', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-list_df', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-list_en', [StyleRouteGuard], comingSoon),
  pageRoute('select-inter-city', [StyleRouteGuard], comingSoon),
  pageRoute('select-inter-city_en', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-detail', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-show-images', [StyleRouteGuard], comingSoon),
  pageRoute('international-room-detail', [StyleRouteGuard], comingSoon),
  pageRoute('international-room-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('international-room-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('combo-search-inter-hotel', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-bookinfos', [StyleRouteGuard], () =>
    import('./pages/international-hotel-bookinfos/international-hotel-bookinfos.page').then(
      (m) => m.InternationalHotelBookinfosPage,
    ),
  ),
  pageRoute('international-hotel-bookinfos_en', [StyleRouteGuard], () =>
    import('./pages/international-hotel-bookinfos/international-hotel-bookinfos.page').then(
      (m) => m.InternationalHotelBookinfosEnPage,
    ),
  ),
  pageRoute(
    'international-hotel-book',
    [StyleRouteGuard],
    () => import('./pages/inter-hotel-book/inter-hotel-book.page').then((m) => m.InterHotelBookPage),
    { leaveGuard: true },
  ),
  pageRoute(
    'international-hotel-book_df',
    [StyleRouteGuard],
    () => import('./pages/inter-hotel-book/inter-hotel-book-df.page').then((m) => m.InterHotelBookDfPage),
    { leaveGuard: true },
  ),
  pageRoute(
    'international-hotel-book_en',
    [StyleRouteGuard],
    () => import('./pages/inter-hotel-book/inter-hotel-book.page').then((m) => m.InterHotelBookEnPage),
    { leaveGuard: true },
  ),
  pageRoute('search-international-hotel', [StyleRouteGuard], comingSoon),
  pageRoute('search-international-hotel_en', [StyleRouteGuard], comingSoon),
  pageRoute('room-count-children', [StyleRouteGuard], comingSoon),
  pageRoute('select-nationality', [StyleRouteGuard], comingSoon),
  pageRoute('inter-hotel-map', [StyleRouteGuard], comingSoon),
];
