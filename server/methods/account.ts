import { Methods, method } from '../protocol';
import { redeemCode, sendCode } from '../world/sms-codes';

export const accountMethods: Methods = {
  'ApiAccountUrl-Home-Get': method(({ session: { account } }) => ({
    Name: account.login,
    Mobile: account.mobile,
    IsActiveMobile: !account.isMobileUnverified,
    Email: account.email,
  })),

  // One message serves each of these purposes once: a device and a number are bound with the same code.
  '/home/sendidentitymobilecode': method<{ Mobile?: string }>(({ world, data }) =>
    ['identity', 'device', 'number'].map((purpose) => sendCode(world, purpose, data.Mobile)).at(0),
  ),

  '/home/validateidentitymobilecode': method<{ Mobile?: string; MobileCode?: string }>(({ world, data }) =>
    redeemCode(world, 'identity', data.Mobile, data.MobileCode),
  ),
};
