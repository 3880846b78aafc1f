import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const internationalHotelRoutes: Routes = [
  pageRoute('international-hotel-list', [StyleRouteGuard], () =>
    import('./pages/international-hotel-list/international-hotel-list.page').then((m) => m.InternationalHotelListPage),
  ),
  pageRoute('international-hotel-list_df', [StyleRouteGuard], () =>
    import('./pages/international-hotel-list/international-hotel-list.page').then(
      (m) => m.InternationalHotelListDfPage,
    ),
  ),
  pageRoute('international-hotel-list_en', [StyleRouteGuard], () =>
    import('./pages/international-hotel-list/international-hotel-list.page').then(
      (m) => m.InternationalHotelListEnPage,
    ),
  ),
  pageRoute(
    'select-inter-city',
    [StyleRouteGuard],
    () => import('./pages/select-inter-city/select-inter-city.page').then((m) => m.SelectInterCityPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-inter-city_en',
    [StyleRouteGuard],
    () => import('./pages/select-inter-city/select-inter-city.page').then((m) => m.SelectInterCityEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute('international-hotel-detail', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail.page').then((m) => m.InternationalHotelDetailPage),
  ),
  pageRoute('international-hotel-detail_df', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail-df.page').then((m) => m.InternationalHotelDetailDfPage),
  ),
  pageRoute('international-hotel-detail_en', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/international-hotel-detail-en.page').then((m) => m.InternationalHotelDetailEnPage),
  ),
  pageRoute(
    'international-hotel-show-images',
    [StyleRouteGuard],
    () =>
      import('./pages/show-images/international-hotel-show-images.page').then(
        (m) => m.InternationalHotelShowImagesPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'international-room-detail',
    [StyleRouteGuard],
    () => import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'international-room-detail_df',
    [StyleRouteGuard],
    () => import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailDfPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'international-room-detail_en',
    [StyleRouteGuard],
    () => import('./pages/room-detail/international-room-detail.page').then((m) => m.InternationalRoomDetailEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'combo-search-inter-hotel',
    [StyleRouteGuard],
    () =>
      import('./pages/combo-search-inter-hotel/combo-search-inter-hotel.page').then((m) => m.ComboSearchInterHotelPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'international-hotel-bookinfos',
    [StyleRouteGuard],
    () =>
      import('./pages/international-hotel-bookinfos/international-hotel-bookinfos.page').then(
        (m) => m.InternationalHotelBookinfosPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'international-hotel-bookinfos_en',
    [StyleRouteGuard],
    () =>
      import('./pages/international-hotel-bookinfos/international-hotel-bookinfos.page').then(
        (m) => m.InternationalHotelBookinfosEnPage,
      ),
    { needsPageBeneath: true },
  ),
  pageRoute('international-hotel-book', [StyleRouteGuard], () =>
    import('./pages/inter-hotel-book/inter-hotel-book.page').then((m) => m.InterHotelBookPage),
  ),
  pageRoute('international-hotel-book_df', [StyleRouteGuard], () =>
    import('./pages/inter-hotel-book/inter-hotel-book-df.page').then((m) => m.InterHotelBookDfPage),
  ),
  pageRoute('international-hotel-book_en', [StyleRouteGuard], () =>
    import('./pages/inter-hotel-book/inter-hotel-book.page').then((m) => m.InterHotelBookEnPage),
  ),
  pageRoute('search-international-hotel', [StyleRouteGuard], () =>
    import('./pages/search-international-hotel/search-international-hotel.page').then(
      (m) => m.SearchInternationalHotelPage,
    ),
  ),
  pageRoute('search-international-hotel_en', [StyleRouteGuard], () =>
    import('./pages/search-international-hotel/search-international-hotel.page').then(
      (m) => m.SearchInternationalHotelEnPage,
    ),
  ),
  pageRoute(
    'room-count-children',
    [StyleRouteGuard],
    () => import('./pages/room-count-children/room-count-children.page').then((m) => m.RoomCountChildrenPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'select-nationality',
    [StyleRouteGuard],
    () => import('./pages/select-nationality/select-nationality.page').then((m) => m.SelectNationalityPage),
    { needsPageBeneath: true },
  ),
  pageRoute('inter-hotel-map', [StyleRouteGuard], () =>
    import('./pages/hotel-map/inter-hotel-map.page').then((m) => m.InterHotelMapPage),
  ),
];
