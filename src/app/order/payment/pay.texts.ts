import { textTable } from '@app/core/language/text-table';

export const payTexts = textTable(
  {
    pickerTitle: '请选择支付方式',
    cancel: '取消',
    confirm: '确定',
    quickPay: '快钱快捷',
    paid: '订单支付成功',
    failed: '支付失败',
    refused: '操作失败',
    cancelled: '用户取消',
    wrongSignature: '签名错误、未注册APPID、项目设置APPID不正确、注册的APPID与设置的不匹配',
    wechatResult: '微信支付结果：',
    confirming: '正在确认支付结果…',
    unconfirmed: '支付结果正在确认中，请勿重复支付，稍后请至订单列表查询',
    notReceived: '尚未收到这笔订单的付款',
  },
  {
    pickerTitle: 'Please select payment method',
    cancel: 'Cancel',
    confirm: 'OK',
    quickPay: 'Quick pay',
    paid: 'The order has been paid.',
    failed: 'The payment failed.',
    refused: 'The payment could not be started.',
    cancelled: 'Payment cancelled.',
    wrongSignature: 'WeChat did not accept this app’s signature or app id.',
    wechatResult: 'WeChat payment result: ',
    confirming: 'Confirming your payment…',
    unconfirmed: 'Your payment is being confirmed. Please don’t pay again; check your orders in a moment.',
    notReceived: 'No payment has been received for this order yet.',
  },
);
