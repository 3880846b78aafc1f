import { Params } from '@angular/router';

/** Where a tap on a trip leads. A product without a detail page is looked up in the order list. */
export function tripRoute(orderId: string | undefined, type = ''): { path: string; queryParams?: Params } {
  const product = type.toLowerCase();
  if (product === 'car') return { path: 'order-car-detail', queryParams: { Id: orderId } };
  if (!['flight', 'hotel', 'train'].includes(product)) return { path: 'order-list' };
  return { path: `order-${product}-detail`, queryParams: { orderId } };
}
