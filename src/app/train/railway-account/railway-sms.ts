import { AppHelper } from '@app/core/app-helper/app-helper';
import { railwayAccountTexts as texts } from './railway-account.texts';

/** The text that the user must send to the railway, and a hint, for example from which phone. */
export interface SmsStep {
  SendSmsBody: string;
  SmsTip: string;
}

export const USUAL_SMS: SmsStep = { SendSmsBody: '666', SmsTip: '' };

/** Opens the phone's SMS composer with this text for the railway. */
export function railwaySmsLink(text: string, isIos = AppHelper.isIos()): string {
  return `sms:12306${isIos ? '&' : '?'}body=${encodeURIComponent(text)}`;
}

/** The message for the user about a refused binding, and the SMS that the railway requires first, if any. */
export function readRefusal(code: string | undefined, message = ''): { message: string; sms?: SmsStep } {
  switch (code) {
    case 'TrainCheckPassenger': {
      if (!message.includes('/')) return { message, sms: USUAL_SMS };
      const [mobile, text] = message.split('/');
      const SendSmsBody = text || USUAL_SMS.SendSmsBody;
      const SmsTip = texts.sendFrom(mobile.slice(7, 11), SendSmsBody);
      // The message itself means nothing to the user: "13800001002/999".
      return { message: SmsTip, sms: { SendSmsBody, SmsTip } };
    }
    case 'MessageCodeValidate': {
      if (!message.includes('发送短信666至12306')) return { message: message || texts.wrongCode };
      const [, hint = ''] = message.split('_');
      return { message, sms: { ...USUAL_SMS, SmsTip: hint.replace('或人脸核验', '') } };
    }
    case 'PasswordValidate':
      return { message: message + texts.bookDirectly };
    default:
      return { message };
  }
}
