import { Params } from '@angular/router';

/** The route that a tap on a trip opens. For a product without a detail page, this is the order list. */
export function tripRoute(orderId: string | undefined, type = ''): { path: string; queryParams?: Params } {
  const product = type.toLowerCase();
  if (product === 'car') return { path: 'order-car-detail', queryParams: { Id: orderId } };
  if (!['flight', 'hotel', 'train'].includes(product)) return { path: 'order-list' };
  return { path: `order-${product}-detail`, queryParams: { orderId } };
}
