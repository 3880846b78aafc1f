import { textTable } from '@app/core/language/text-table';

export const afterBookingTexts = textTable(
  {
    saved: '订单已保存!',
    noOrder: '订单未能生成，请重新提交',
    noOrderSince: (reason: string) => `订单未能生成：${reason}`,
    searching: '正在为您查询订单，请勿重复提交...',
    notFound: '暂时没有查到这笔订单，它仍可能稍后生成。请先到订单列表确认，以免重复预订。',
    cannotSearch: '暂时无法确认订单是否已生成。请在网络恢复后到订单列表确认，以免重复预订。',
    searchingEarlier: '正在核对上一次预订的结果...',
    madeSince: (orderId: string) => `上一次预订被中断，此后已生成订单 ${orderId}。再次提交可能重复预订。`,
    stillUnknown: '上一次预订没有收到结果，暂时无法确认是否已生成订单。再次提交可能重复预订。',
    placedUnseen: (orderId: string) => `订单 ${orderId} 已生成，请勿重复预订。网络恢复后请到订单列表查看。`,
    cancelled: '订单已取消，无需支付。如仍需出行，请重新预订。',
    bookAnyway: '仍要预订',
    showOrders: '查看订单',
    stay: '留在本页',
  },
  {
    saved: 'The order has been saved.',
    noOrder: 'No order was made. Please submit again.',
    noOrderSince: (reason) => `No order was made: ${reason}`,
    searching: 'We are looking for your order; please do not submit again…',
    notFound: 'No order shows so far, but it may still appear. Check your orders before you book again.',
    cannotSearch:
      'We cannot tell yet whether the order was made. Check your orders when you are back online, before you book again.',
    searchingEarlier: 'Checking what became of your last booking…',
    madeSince: (orderId) =>
      `Your last booking was interrupted, but order ${orderId} has been made since. You may be booking twice.`,
    stillUnknown: 'Your last booking got no answer, and may still become an order. You may be booking twice.',
    placedUnseen: (orderId) =>
      `Order ${orderId} has been made; do not book again. Check your orders when you are back online.`,
    cancelled: 'Your order has been cancelled, and there is nothing to pay. Please book again if you still want to go.',
    bookAnyway: 'Book anyway',
    showOrders: 'My orders',
    stay: 'Stay here',
  },
);
