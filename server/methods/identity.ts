import { Answer, Methods, method, openMethod } from '../protocol';
import { identityOf, sessions } from '../world/accounts';
import { worldPart } from '../world/world';

export const errorLog = worldPart((): unknown[] => []);

const unsigned = { isSigned: false };

export const identityMethods: Methods = {
  'ApiHomeUrl-Identity-Get': openMethod<{ Ticket: string }>(({ world, data }) => {
    const session = sessions(world).get(data.Ticket);
    return session && identityOf(session);
  }, unsigned),

  'ApiHomeUrl-Identity-GetWebSocketUrl': method(
    ({ origin, session }) => ({ Url: `${origin}/ws?ticket=${session.ticket}` }),
    unsigned,
  ),

  // Here a true Status means that this login has ended, for example by a login on another device.
  'ApiHomeUrl-Identity-Check': openMethod(
    ({ session }) =>
      new Answer({ Status: !session || !!session.isLoggedOutElsewhere, Message: '您的账号已在其他设备登录' }),
    unsigned,
  ),

  'ApiHomeUrl-Router-Get': openMethod(({ origin }) => ({
    LogoImageUrl: `${origin}/img/logo.png`,
    DefaultImageUrl: `${origin}/img/default.svg`,
  })),

  'ApiLogUrl-Error-Add': openMethod(({ world, data }) => errorLog(world).push(data), unsigned),
};
