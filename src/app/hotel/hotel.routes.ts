import { Routes } from '@angular/router';
import { ConfirmInformationGuard } from '@app/core/routing/confirm-information.guard';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const hotelRoutes: Routes = [
  pageRoute('search-hotel', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], comingSoon),
  pageRoute('search-hotel_en', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], comingSoon),
  pageRoute('search-hotel_df', [LoginGuard, ConfirmInformationGuard, StyleRouteGuard], comingSoon, {
    leaveGuard: true,
  }),
  pageRoute('hotel-city', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-searchtext', [], comingSoon),
  pageRoute('hotel-show-images', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-show-images_df', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-room-detail', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-room-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-room-detail-df', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-room-bookedinfos', [StyleRouteGuard], () =>
    import('./pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page').then((m) => m.HotelRoomBookedInfosPage),
  ),
  pageRoute('hotel-room-bookedinfos_en', [StyleRouteGuard], () =>
    import('./pages/hotel-room-bookedinfos/hotel-room-bookedinfos.page').then((m) => m.HotelRoomBookedInfosEnPage),
  ),
  pageRoute('hotel-list', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-list_en', [StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('hotel-list_df', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-detail', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('hotel-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute(
    'hotel-book',
    [StyleRouteGuard, ConfirmInformationGuard],
    () => import('./pages/hotel-book/hotel-book.page').then((m) => m.BookPage),
    { leaveGuard: true },
  ),
  pageRoute(
    'hotel-book_df',
    [ConfirmInformationGuard, StyleRouteGuard],
    () => import('./pages/hotel-book/hotel-book-df.page').then((m) => m.BookDfPage),
    { leaveGuard: true },
  ),
  pageRoute(
    'hotel-book_en',
    [ConfirmInformationGuard, StyleRouteGuard],
    () => import('./pages/hotel-book/hotel-book.page').then((m) => m.BookEnPage),
    { leaveGuard: true },
  ),
  pageRoute('hotel-map', [], comingSoon),
];
