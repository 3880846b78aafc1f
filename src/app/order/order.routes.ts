import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

const productList = () => import('./pages/product-list/product-list.page').then((m) => m.ProductListComponent);

export const orderRoutes: Routes = [
  pageRoute('product-list', [StyleRouteGuard], productList),
  pageRoute('product-list_en', [StyleRouteGuard], productList),
  pageRoute('agent-order-list', [], () =>
    import('./pages/agent-order-list/agent-order-list.page').then((m) => m.AgentOrderListPage),
  ),
  pageRoute(
    'checkout-success',
    [StyleRouteGuard],
    () => import('./pages/checkout-success/checkout-success.page').then((m) => m.CheckoutSuccessPage),
    { leaveGuard: true },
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
  pageRoute('order-car-detail', [StyleRouteGuard], comingSoon),
  pageRoute('order-car-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('order-flight-detail', [StyleRouteGuard], comingSoon),
  pageRoute('order-flight-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('order-flight-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('order-hotel-detail', [StyleRouteGuard], comingSoon),
  pageRoute('order-hotel-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('order-hotel-detail_df', [StyleRouteGuard], comingSoon),
  pageRoute('order-train-detail', [StyleRouteGuard], comingSoon),
  pageRoute('order-train-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('order-train-detail_df', [StyleRouteGuard], comingSoon),
];
