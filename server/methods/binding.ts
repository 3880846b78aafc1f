import { Answer, Call, Methods, method, refuse } from '../protocol';
import { Account, findAccount } from '../world/accounts';
import { mailCode, redeemCode, sendCode } from '../world/sms-codes';
import { worldPart } from '../world/world';

type Kind = 'Device' | 'Wechat' | 'DingTalk';

interface Bound {
  kind: Kind;
  accountId: string;
  Id: string;
  Name: string;
}

interface Step {
  Action?: string;
  Code?: string;
  Mobile?: string;
  Email?: string;
}

/** The devices and messaging accounts that can log in as an account. */
const bindings = worldPart((): Bound[] => [
  { kind: 'Device', accountId: '1001', Id: 'd1', Name: '林知远的手机' },
  { kind: 'Device', accountId: '1001', Id: 'd2', Name: '办公室的平板' },
  { kind: 'Wechat', accountId: '1001', Id: 'w1', Name: '知远' },
  { kind: 'DingTalk', accountId: '1001', Id: 't1', Name: '林知远（青岚科技）' },
]);

/** Accounts that have proved their old number or address, and may now name a new one. */
const proved = worldPart(() => new Set<string>());

const boundTo = ({ world, session }: Call, kind: Kind) =>
  bindings(world).filter((bound) => bound.kind === kind && bound.accountId === session.account.id);

function bind(call: Call, kind: Kind, Id: string, Name: string): void {
  if (boundTo(call, kind).some((bound) => bound.Id === Id)) return;
  bindings(call.world).push({ kind, accountId: call.session.account.id, Id, Name });
}

const listMethods = (kind: Kind): Methods => ({
  [`ApiPasswordUrl-${kind}-List`]: method((call) => boundTo(call, kind).map(({ Id, Name }) => ({ Id, Name }))),

  [`ApiPasswordUrl-${kind}-Remove`]: method<{ Id: string }>((call) => {
    const bound = boundTo(call, kind).find(({ Id }) => Id === call.data.Id) ?? refuse('记录不存在');
    bindings(call.world).splice(bindings(call.world).indexOf(bound), 1);
  }),
});

const platformMethods = (kind: Kind, name: string): Methods => ({
  ...listMethods(kind),

  [`ApiPasswordUrl-${kind}-Bind`]: method<{ Code?: string; NickName?: string }>((call) =>
    bind(
      call,
      kind,
      call.data.Code || refuse('授权码无效'),
      call.data.NickName || `${call.session.account.name}的${name}`,
    ),
  ),

  // Without a Message the app takes the messaging account as bound.
  [`ApiPasswordUrl-${kind}-Check`]: method((call) =>
    boundTo(call, kind).length ? null : new Answer({ Status: true, Message: `是否绑定${name}？` }),
  ),
});

function takeMobile({ world, session: { account } }: Call, purpose: string, mobile = '', code = ''): void {
  if ((findAccount(world, mobile) ?? account) !== account) refuse(undefined, 'MobileExist');
  redeemCode(world, purpose, mobile, code);
  Object.assign(account, { mobile, isMobileUnverified: false });
}

const channels = {
  Mobile: {
    send: sendCode,
    current: (account: Account) => ({ address: account.mobile, isActive: !account.isMobileUnverified }),
    take: (call: Call<Step>) => takeMobile(call, 'bind', call.data.Mobile, call.data.Code),
  },
  Email: {
    send: mailCode,
    current: (account: Account) => ({ address: account.email, isActive: !!account.email }),
    take: ({ world, session, data }: Call<Step>) => {
      redeemCode(world, 'bind', data.Email, data.Code);
      session.account.email = data.Email;
    },
  },
};

/** "Check" proves the old address, "Bind" the new one. A client that names no step binds at once. */
function stepMethods(field: keyof typeof channels): Methods {
  const { send, current, take } = channels[field];
  const step = (account: Account, Action: string) => {
    const { address, isActive } = current(account);
    return { Action, [field]: address, [`IsActive${field}`]: isActive };
  };
  return {
    [`ApiPasswordUrl-${field}-Load`]: method(({ session: { account } }) =>
      step(account, current(account).isActive ? 'Check' : 'Bind'),
    ),

    [`ApiPasswordUrl-${field}-SendCode`]: method<Step>(({ world, data }) =>
      send(world, data.Action === 'Check' ? 'check' : 'bind', data[field]),
    ),

    [`ApiPasswordUrl-${field}-Action`]: method<Step>((call) => {
      const { world, data } = call;
      const { account } = call.session;
      const { address, isActive } = current(account);
      const proof = `${field} ${account.id}`;
      if (data.Action === 'Check') {
        redeemCode(world, 'check', address, data.Code);
        proved(world).add(proof);
        return step(account, 'Bind');
      }
      if (data.Action && isActive && !proved(world).has(proof)) refuse('请先完成身份验证');
      take(call);
      proved(world).delete(proof);
      return step(account, 'Finish');
    }),
  };
}

export const bindingMethods: Methods = {
  ...stepMethods('Mobile'),
  ...stepMethods('Email'),
  ...listMethods('Device'),
  ...platformMethods('Wechat', '微信'),
  ...platformMethods('DingTalk', '钉钉'),

  'ApiPasswordUrl-Mobile-Bind': method<{ Mobile?: string; MobileCode?: string }>((call) =>
    takeMobile(call, 'number', call.data.Mobile, call.data.MobileCode),
  ),

  // Data means "not bound yet".
  'ApiPasswordUrl-Device-Check': method<{ DeviceNumber: string }>((call) => {
    const { mobile, isMobileUnverified } = call.session.account;
    const isBound = boundTo(call, 'Device').some(({ Id }) => Id === call.data.DeviceNumber);
    return isBound ? null : { IsActiveMobile: !isMobileUnverified, Mobile: mobile };
  }),

  'ApiPasswordUrl-Device-Bind': method<Record<'Mobile' | 'MobileCode' | 'DeviceNumber' | 'DeviceName', string>>(
    (call) => {
      const { Mobile, MobileCode, DeviceNumber, DeviceName } = call.data;
      redeemCode(call.world, 'device', Mobile, MobileCode);
      bind(call, 'Device', DeviceNumber, DeviceName);
    },
  ),
};
