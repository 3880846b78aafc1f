import { Methods, method, refuse } from '../protocol';
import { findAccount } from '../world/accounts';
import { redeemCode, sendCode } from '../world/sms-codes';
import { worldPart } from '../world/world';

const boundDevices = worldPart(() => new Set<string>());

export const bindingMethods: Methods = {
  'ApiPasswordUrl-Mobile-Load': method(({ session }) => ({ Mobile: session.account.mobile, IsActiveMobile: true })),

  'ApiPasswordUrl-Mobile-SendCode': method<{ Mobile: string }>(({ world, data }) =>
    sendCode(world, 'bind', data.Mobile),
  ),

  'ApiPasswordUrl-Mobile-Action': method<{ Mobile: string; Code: string }>(({ world, session: { account }, data }) => {
    if ((findAccount(world, data.Mobile) ?? account) !== account) refuse(undefined, 'MobileExist');
    redeemCode(world, 'bind', data.Mobile, data.Code);
    account.mobile = data.Mobile;
    return { Mobile: account.mobile };
  }),

  // Data means "not bound yet".
  'ApiPasswordUrl-Device-Check': method<{ DeviceNumber: string }>(({ world, session: { account }, data }) =>
    boundDevices(world).has(`${account.id} ${data.DeviceNumber}`)
      ? null
      : { IsActiveMobile: true, Mobile: account.mobile },
  ),

  'ApiPasswordUrl-Device-Bind': method<{ DeviceNumber: string }>(({ world, session, data }) => {
    boundDevices(world).add(`${session.account.id} ${data.DeviceNumber}`);
  }),

  // Without a Message the app takes the messaging account as bound.
  'ApiPasswordUrl-Wechat-Check': method(() => null),
  'ApiPasswordUrl-DingTalk-Check': method(() => null),
};
