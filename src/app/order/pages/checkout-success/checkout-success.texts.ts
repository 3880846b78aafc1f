import { afterBookingTexts } from '@app/booking/flow/after-booking.texts';
import { textTable } from '@app/core/language/text-table';

export const checkoutSuccessTexts = textTable(
  {
    title: '跳转订单列表',
    tips: {
      approveThenPay: '您的订单需要审批，请于审批完成后到订单列表进行支付',
      approve: '您的订单需要审批，稍后请至订单列表查询',
      booking: '您的订单正在预订，稍后请至订单列表查询',
      unpaid: '您的订单尚未支付，请您稍后到订单列表进行支付',
      confirming: '支付结果正在确认中，请勿重复支付',
      cancelled: afterBookingTexts.chinese.cancelled,
    },
    hotelsIn: (city: string) => `${city}精品酒店推荐`,
    score: (score: string) => `评分:${score}分`,
    beforePrice: '￥',
    afterPrice: '起',
    more: '查看更多',
  },
  {
    title: 'Go to my orders',
    tips: {
      approveThenPay: 'Your order needs approval. Please pay from your orders once it is approved.',
      approve: 'Your order needs approval. Check your orders later.',
      booking: 'Your order is being booked. Check your orders in a moment.',
      unpaid: 'Your order has not been paid yet. Please pay from your orders.',
      confirming: 'Your payment is being confirmed. Please do not pay again.',
      cancelled: afterBookingTexts.english.cancelled,
    },
    hotelsIn: (city) => `Recommended hotels in ${city}`,
    score: (score) => `Rated ${score}`,
    beforePrice: 'from ￥',
    afterPrice: '',
    more: 'More hotels',
  },
);
