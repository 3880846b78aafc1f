import { Methods, method, refuse } from '../protocol';

export const carMethods: Methods = {
  'TmcApiCarUrl-Car-VerifyStaff': method<{ Mobile?: string }>(({ session, data, origin }) => {
    if (!session.numbers.TmcId) refuse('您没有用车权限');
    if (!/^1\d{10}$/.test(data.Mobile ?? '')) refuse('请输入正确的手机号');
    return `${origin}/ride.html?mobile=${data.Mobile}`;
  }),
};
