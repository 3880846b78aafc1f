import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const orderRoutes: Routes = [
  pageRoute('product-list', [StyleRouteGuard], () =>
    import('./pages/product-list/product-list.page').then((m) => m.ProductListComponent),
  ),
  pageRoute('product-list_en', [StyleRouteGuard], () =>
    import('./pages/product-list/product-list.page').then((m) => m.ProductListEnPage),
  ),
  pageRoute('agent-order-list', [], () =>
    import('./pages/agent-order-list/agent-order-list.page').then((m) => m.AgentOrderListPage),
  ),
  pageRoute('checkout-success', [StyleRouteGuard], () =>
    import('./pages/checkout-success/checkout-success.page').then((m) => m.CheckoutSuccessPage),
  ),
  pageRoute('order-list', [StyleRouteGuard], () =>
    import('./pages/order-list/order-list.page').then((m) => m.OrderListPage),
  ),
  pageRoute('order-list_en', [StyleRouteGuard], () =>
    import('./pages/order-list/order-list-en.page').then((m) => m.OrderListEnPage),
  ),
  pageRoute('order-list_df', [StyleRouteGuard], () =>
    import('./pages/order-list/order-list-df.page').then((m) => m.OrderListDfPage),
  ),
  pageRoute('order-car-detail', [StyleRouteGuard], () =>
    import('./pages/order-car-detail/order-car-detail.page').then((m) => m.OrderCarDetailPage),
  ),
  pageRoute('order-car-detail_df', [StyleRouteGuard], () =>
    import('./pages/order-car-detail/order-car-detail-df.page').then((m) => m.OrderCarDetailDfPage),
  ),
  pageRoute('order-flight-detail', [StyleRouteGuard], () =>
    import('./pages/order-flight-detail/order-flight-detail.page').then((m) => m.OrderFlightDetailPage),
  ),
  pageRoute('order-flight-detail_en', [StyleRouteGuard], () =>
    import('./pages/order-flight-detail/order-flight-detail-en.page').then((m) => m.OrderFlightDetailEnPage),
  ),
  pageRoute('order-flight-detail_df', [StyleRouteGuard], () =>
    import('./pages/order-flight-detail/order-flight-detail-df.page').then((m) => m.OrderFlightDetailDfPage),
  ),
  pageRoute('order-hotel-detail', [StyleRouteGuard], () =>
    import('./pages/order-hotel-detail/order-hotel-detail.page').then((m) => m.OrderHotelDetailPage),
  ),
  pageRoute('order-hotel-detail_en', [StyleRouteGuard], () =>
    import('./pages/order-hotel-detail/order-hotel-detail-en.page').then((m) => m.OrderHotelDetailEnPage),
  ),
  pageRoute('order-hotel-detail_df', [StyleRouteGuard], () =>
    import('./pages/order-hotel-detail/order-hotel-detail-df.page').then((m) => m.OrderHotelDetailDfPage),
  ),
  pageRoute('order-train-detail', [StyleRouteGuard], () =>
    import('./pages/order-train-detail/order-train-detail.page').then((m) => m.OrderTrainDetailPage),
  ),
  pageRoute('order-train-detail_en', [StyleRouteGuard], () =>
    import('./pages/order-train-detail/order-train-detail-en.page').then((m) => m.OrderTrainDetailEnPage),
  ),
  pageRoute('order-train-detail_df', [StyleRouteGuard], () =>
    import('./pages/order-train-detail/order-train-detail-df.page').then((m) => m.OrderTrainDetailDfPage),
  ),
];
