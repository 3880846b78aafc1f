import { randomUUID } from 'node:crypto';
import { Methods, openMethod, refuse } from '../protocol';
import { Account, accounts, findAccount, identityOf, openSession, sessions } from '../world/accounts';
import { redeemCode, sendCode } from '../world/sms-codes';
import { World, worldPart } from '../world/world';

const MOST_TRIES = 5;
const LOCK_MINUTES = 5;

const deviceTokens = worldPart(() => new Map<string, Account>());
/** The times of each account's wrong passwords since its last login. */
export const wrongTries = worldPart(() => new Map<Account, number[]>());

function logIn(world: World, account: Account) {
  const Token = randomUUID();
  deviceTokens(world).set(Token, account);
  wrongTries(world).delete(account);
  return { ...identityOf(openSession(world, account)), Token };
}

function checkPassword(world: World, account: Account, password: string): void {
  const now = world.now().getTime();
  const tries = (wrongTries(world).get(account) ?? []).filter((time) => now - time < LOCK_MINUTES * 60_000);
  if (tries.length >= MOST_TRIES) refuse(`密码错误次数过多，请${LOCK_MINUTES}分钟后再试`);
  if (password === account.password) return;
  wrongTries(world).set(account, [...tries, now]);
  refuse('用户名或密码错误');
}

const ownerOf = (world: World, mobile: string) =>
  accounts(world).find((account) => account.mobile === mobile) ?? refuse('该手机号尚未绑定账号');

export const loginMethods: Methods = {
  'ApiLoginUrl-Home-Login': openMethod<{ Name: string; Password: string }>(({ world, data }) => {
    const account = findAccount(world, data.Name) ?? refuse('用户名或密码错误');
    checkPassword(world, account, data.Password);
    return logIn(world, account);
  }),

  '/home/sendloginmobilecode': openMethod<{ Mobile: string }>(({ world, data }) =>
    sendCode(world, 'login', ownerOf(world, data.Mobile).mobile),
  ),

  'ApiLoginUrl-Home-MobileLogin': openMethod<{ Mobile: string; Code: string }>(({ world, data }) => {
    redeemCode(world, 'login', data.Mobile, data.Code);
    return logIn(world, ownerOf(world, data.Mobile));
  }),

  'ApiLoginUrl-Home-DeviceLogin': openMethod<{ Token: string }>(({ world, data }) =>
    logIn(world, deviceTokens(world).get(data.Token) ?? refuse('设备登录已失效')),
  ),

  // No WeChat server can say here whose code this is, so any code logs the first demo user in.
  'ApiLoginUrl-Home-WechatLogin': openMethod<{ Code?: string }>(({ world, data }) =>
    data.Code ? logIn(world, accounts(world)[0]) : refuse('微信授权失败'),
  ),

  'ApiLoginUrl-Home-DingTalkLogin': openMethod<{ Code?: string }>(({ world, data }) =>
    data.Code ? logIn(world, accounts(world)[0]) : refuse('钉钉授权失败'),
  ),

  // Here the mobile number is not encrypted, since there is no key to decrypt it.
  'ApiLoginUrl-Home-WechatMiniMobileLogin': openMethod<{ WechatMiniEncryptedData: string }>(({ world, data }) =>
    logIn(world, ownerOf(world, data.WechatMiniEncryptedData)),
  ),

  'ApiLoginUrl-Home-Logout': openMethod<{ Ticket: string }>(({ world, data }) => sessions(world).delete(data.Ticket), {
    isSigned: false,
  }),
};
