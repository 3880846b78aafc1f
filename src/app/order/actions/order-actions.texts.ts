import { textTable } from '@app/core/language/text-table';

/** In Chinese on the English order list too, where the page translation translates them. */
export const actionNotices = {
  changeFailed: '改签失败，请联系客服人员',
  chooseDay: '请选择航班日期：',
};

export const orderActionTexts = textTable(
  {
    refundRequested: '退票申请中',
    cancellationRequested: '订单取消申请中',
    changeRequested: '改签申请中',
    outcomeUnknown: '未收到答复，申请可能已经提交。请先查看订单的最新状态，再决定是否重试',
    smsCheck: '短信验证码校验',
    smsSentTo: (mobile: string) => `验证码已发送至 ${mobile}`,
    smsCode: '短信验证码',
    enterSmsCode: '请输入短信验证码',
  },
  {
    refundRequested: 'Refund requested',
    cancellationRequested: 'Cancellation requested',
    changeRequested: 'Change requested',
    outcomeUnknown: 'No answer came, but your request may have gone through. Check the order before you try again.',
    smsCheck: 'Verify the SMS code',
    smsSentTo: (mobile) => `The code was sent to ${mobile}.`,
    smsCode: 'SMS code',
    enterSmsCode: 'Enter the SMS code',
  },
);
