import { Methods, method, openMethod, refuse } from '../protocol';
import { Account, findAccount } from '../world/accounts';
import { mailCode, redeemCode, sendCode } from '../world/sms-codes';
import { textFor } from '../world/translation';
import { World, worldPart } from '../world/world';
import { wrongTries } from './login';

interface Recovery {
  Action: 'Check' | 'Valid' | 'Reset';
  Name: string;
  ValidateType?: string;
  ValidateValue?: string;
  Password?: string;
  SurePassword?: string;
}

/** Accounts that have entered their code and may set a password once. */
const verified = worldPart(() => new Set<Account>());

const accountNamed = (world: World, name: string) => findAccount(world, name) ?? refuse('账户不存在');

const masked = (address: string) => address.replace(/(?<=^.{3}).{4}/, '****');

const addressOf = ({ mobile, email = '' }: Account, way: string | undefined) => (way === 'Email' ? email : mobile);

export function checkNewPassword(password = '', confirmation = ''): string {
  if (password !== confirmation) refuse('两次输入的密码不一致');
  return password.length < 6 ? refuse('密码不能少于6位') : password;
}

export const passwordMethods: Methods = {
  'ApiPasswordUrl-Home-Action': openMethod<Recovery>(({ world, data, fields }) => {
    const account = accountNamed(world, data.Name);
    if (data.Action === 'Check') {
      const ways = [
        { Type: 'Mobile', Name: textFor(fields['Language'], '手机'), Value: masked(account.mobile) },
        { Type: 'Email', Name: textFor(fields['Language'], '邮箱'), Value: masked(account.email ?? '') },
      ];
      return { ValidTypes: ways.filter(({ Value }) => Value) };
    }
    if (data.Action === 'Valid') {
      redeemCode(world, 'recover', addressOf(account, data.ValidateType), data.ValidateValue);
      verified(world).add(account);
      return true;
    }
    if (!verified(world).has(account)) refuse('请先完成身份验证');
    account.password = checkNewPassword(data.Password, data.SurePassword);
    verified(world).delete(account);
    wrongTries(world).delete(account);
    return true;
  }),

  'ApiPasswordUrl-Home-SendCode': openMethod<{ Name: string; ValidateType?: string }>(({ world, data }) => {
    const send = data.ValidateType === 'Email' ? mailCode : sendCode;
    return send(world, 'recover', addressOf(accountNamed(world, data.Name), data.ValidateType));
  }),

  'ApiPasswordUrl-Password-Modify': method<{ OldPassword?: string; NewPassword: string; SurePassword: string }>(
    ({ session: { account }, data, fields }) => {
      const isForced = fields['IsForceModifyPassword'] === 'true';
      if (!isForced && data.OldPassword !== account.password) refuse('原密码错误');
      account.password = checkNewPassword(data.NewPassword, data.SurePassword);
    },
  ),
};
