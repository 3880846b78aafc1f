import { Methods, method, refuse } from '../protocol';
import { RAILWAY_PASSWORD, railwayAccounts } from '../world/railway-accounts';
import { DEMO_SMS_CODE } from '../world/sms-codes';

interface Login {
  name?: string;
  password?: string;
}

/** The account names at which the railway wants more than the password. Any other name is let in. */
const extraChecks = new Map([
  ['sms', { Code: 'MessageCodeValidate', Message: '需要核验_请用注册手机号发送短信666至12306或人脸核验' }],
  ['mobile', { Code: 'TrainCheckPassenger', Message: '13800001002/999' }],
  ['checked', { Code: 'PasswordValidate', Message: '该账号已通过密码校验' }],
  ['locked', { Code: 'AccountValidate', Message: '该12306账号已被锁定' }],
]);

function checked({ name, password }: Login) {
  if (!name || password !== RAILWAY_PASSWORD) refuse('12306账号或密码错误', 'AccountValidate');
  return { Name: name, Number: password };
}

export const railwayAccountMethods: Methods = {
  'TmcApiBookUrl-Train-GetBindAccountNumber': method(({ world, session }) =>
    railwayAccounts(world).get(session.account.id),
  ),

  'TmcApiBookUrl-Train-Bind': method<Login>(({ data, world, session }) => {
    const account = checked(data);
    const extraCheck = extraChecks.get(account.Name);
    if (extraCheck?.Code !== 'AccountValidate') {
      railwayAccounts(world).set(session.account.id, {
        ...account,
        IsIdentity: !extraCheck || extraCheck.Code === 'PasswordValidate',
      });
    }
    if (extraCheck) refuse(extraCheck.Message, extraCheck.Code);
  }),

  'TmcApiBookUrl-Train-CodeValidate': method<Login & { code?: string }>(({ data, world, session }) => {
    const account = checked(data);
    if (data.code !== DEMO_SMS_CODE) refuse('验证码错误', 'MessageCodeValidate');
    railwayAccounts(world).set(session.account.id, { ...account, IsIdentity: true });
  }),

  'TmcApiBookUrl-Train-Unbind': method(({ world, session }) => railwayAccounts(world).delete(session.account.id)),
};
