import { Methods, method } from '../protocol';
import { redeemCode, sendCode } from '../world/sms-codes';

export const accountMethods: Methods = {
  'ApiAccountUrl-Home-Get': method(({ session: { account } }) => ({
    Name: account.login,
    Mobile: account.mobile,
    IsActiveMobile: !account.isMobileUnverified,
    Email: account.email,
  })),

  // The code is valid once for each of these purposes: the app binds a device and a number with the same code.
  '/home/sendidentitymobilecode': method<{ Mobile?: string }>(({ world, data }) =>
    ['identity', 'device', 'number'].map((purpose) => sendCode(world, purpose, data.Mobile)).at(0),
  ),

  '/home/validateidentitymobilecode': method<{ Mobile?: string; MobileCode?: string }>(({ world, data }) =>
    redeemCode(world, 'identity', data.Mobile, data.MobileCode),
  ),
};
