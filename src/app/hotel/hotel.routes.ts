import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const hotelRoutes: Routes = [
  pageRoute('search-hotel', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], () =>
    import('./pages/search-hotel/search-hotel.page').then((m) => m.SearchHotelPage),
  ),
  pageRoute('search-hotel_en', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], () =>
    import('./pages/search-hotel/search-hotel-en.page').then((m) => m.SearchHotelEnPage),
  ),
  pageRoute('search-hotel_df', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], () =>
    import('./pages/search-hotel/search-hotel-df.page').then((m) => m.SearchHotelDfPage),
  ),
  pageRoute(
    'hotel-city',
    [StyleRouteGuard],
    () => import('./pages/hotel-city/hotel-city.page').then((m) => m.HotelCityPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-searchtext',
    [],
    () => import('./pages/hotel-searchtext/hotel-searchtext.page').then((m) => m.HotelSearchTextPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-show-images',
    [StyleRouteGuard],
    () => import('./pages/show-images/show-images.page').then((m) => m.ShowImagesPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-show-images_df',
    [StyleRouteGuard],
    () => import('./pages/show-images/show-images-df.page').then((m) => m.ShowImagesDfPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-room-detail',
    [StyleRouteGuard],
    () => import('./pages/room-detail/room-detail.page').then((m) => m.RoomDetailPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-room-detail_en',
    [StyleRouteGuard],
    () => import('./pages/room-detail/room-detail-en.page').then((m) => m.RoomDetailEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-room-detail-df',
    [StyleRouteGuard],
    () => import('./pages/room-detail/room-detail-df.page').then((m) => m.RoomDetailDfPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-room-bookedinfos',
    [StyleRouteGuard],
    () => import('./pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page').then((m) => m.HotelRoomBookedInfosPage),
    { needsPageBeneath: true },
  ),
  pageRoute(
    'hotel-room-bookedinfos_en',
    [StyleRouteGuard],
    () =>
      import('./pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page').then((m) => m.HotelRoomBookedInfosEnPage),
    { needsPageBeneath: true },
  ),
  pageRoute('hotel-list', [StyleRouteGuard], () =>
    import('./pages/hotel-list/hotel-list.page').then((m) => m.HotelListPage),
  ),
  pageRoute('hotel-list_en', [StyleRouteGuard], () =>
    import('./pages/hotel-list/hotel-list-en.page').then((m) => m.HotelListEnPage),
  ),
  pageRoute('hotel-list_df', [StyleRouteGuard], () =>
    import('./pages/hotel-list/hotel-list-df.page').then((m) => m.HotelListDfPage),
  ),
  pageRoute('hotel-detail', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/hotel-detail.page').then((m) => m.HotelDetailPage),
  ),
  pageRoute('hotel-detail_df', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/hotel-detail-df.page').then((m) => m.HotelDetailDfPage),
  ),
  pageRoute('hotel-detail_en', [StyleRouteGuard], () =>
    import('./pages/hotel-detail/hotel-detail-en.page').then((m) => m.HotelDetailEnPage),
  ),
  pageRoute('hotel-book', [StyleRouteGuard, ConfirmInformationGuard], () =>
    import('./pages/hotel-book/hotel-book.page').then((m) => m.BookPage),
  ),
  pageRoute('hotel-book_df', [ConfirmInformationGuard, StyleRouteGuard], () =>
    import('./pages/hotel-book/hotel-book-df.page').then((m) => m.BookDfPage),
  ),
  pageRoute('hotel-book_en', [ConfirmInformationGuard, StyleRouteGuard], () =>
    import('./pages/hotel-book/hotel-book.page').then((m) => m.BookEnPage),
  ),
  pageRoute('hotel-map', [], () => import('./pages/hotel-map/hotel-map.page').then((m) => m.HotelMapPage)),
];
