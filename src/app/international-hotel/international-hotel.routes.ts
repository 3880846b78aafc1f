import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const internationalHotelRoutes: Routes = [
  pageRoute('international-hotel-list', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-list_df', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-list_en', [StyleRouteGuard], comingSoon),
  pageRoute('select-inter-city', [StyleRouteGuard], comingSoon),
  pageRoute('select-inter-city_en', [StyleRouteGuard], comingSoon),
  pageRoute('international-hotel-detail', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail.page').then((m) => m.InternationalHotelDetailPage),
  ),
  pageRoute('international-hotel-detail_df', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail-df.page').then((m) => m.InternationalHotelDetailDfPage),
  ),
  pageRoute('international-hotel-detail_en', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail-en.page').then((m) => m.InternationalHotelDetailEnPage),
  ),
  pageRoute('international-hotel-show-images', [StyleRouteGuard], () =>
    import('./pages/show-images/international-hotel-show-images.page').then((m) => m.InternationalHotelShowImagesPage),
  ),
  pageRoute('international-room-detail', [StyleRouteGuard], () =>
    import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailPage),
  ),
  pageRoute('international-room-detail_df', [StyleRouteGuard], () =>
    import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailDfPage),
  ),
  pageRoute('international-room-detail_en', [StyleRouteGuard], () =>
    import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailEnPage),
  ),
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
  pageRoute('inter-hotel-map', [StyleRouteGuard], () =>
    import('./pages/hotel-map/inter-hotel-map.page').then((m) => m.InterHotelMapPage),
  ),
];
