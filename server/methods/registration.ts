import { Methods, openMethod, refuse } from '../protocol';
import { accounts, findAccount } from '../world/accounts';
import { redeemCode, sendCode } from '../world/sms-codes';
import { World } from '../world/world';
import { checkNewPassword } from './password';

interface Registration {
  Mobile: string;
  MobileCode: string;
  Password: string;
  SurePassword: string;
  Nickname?: string;
  RegisterType?: string;
}

/** Stands for the number that the real server decrypts from the mini program's record. */
const MINI_PROGRAM_MOBILE = '13900002001';

function checkIsFree(world: World, mobile: string): void {
  if (findAccount(world, mobile)) refuse('该手机号已注册');
}

export const registrationMethods: Methods = {
  'ApiRegisterUrl-Home-SendMobileCode': openMethod<{ Mobile: string }>(({ world, data }) => {
    checkIsFree(world, data.Mobile);
    // The shell binds its device with the same code.
    sendCode(world, 'device', data.Mobile);
    return sendCode(world, 'register', data.Mobile);
  }),

  'ApiRegisterUrl-Home-RegisterMobile': openMethod<Registration>(({ world, data }) => {
    const isFromPlatform = data.RegisterType === 'WechatMiniMobile';
    const mobile = isFromPlatform ? MINI_PROGRAM_MOBILE : data.Mobile;
    checkIsFree(world, mobile);
    checkNewPassword(data.Password, data.SurePassword);
    if (!isFromPlatform) redeemCode(world, 'register', mobile, data.MobileCode);
    const id = String(9000 + accounts(world).length);
    const name = data.Nickname || mobile;
    accounts(world).push({ id, login: mobile, name, mobile, password: data.Password, numbers: {} });
    return { Mobile: mobile };
  }),
};
