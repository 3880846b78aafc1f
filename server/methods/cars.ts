import { Methods, method, refuse } from '../protocol';
import { addressOf } from './lists';

export const carMethods: Methods = {
  'TmcApiCarUrl-Car-VerifyStaff': method<{ Mobile?: string }>((call) => {
    const { session, data } = call;
    if (!session.numbers.TmcId) refuse('您没有用车权限');
    if (!/^1\d{10}$/.test(data.Mobile ?? '')) refuse('请输入正确的手机号');
    return addressOf(`/ride.html?mobile=${data.Mobile}`, call);
  }),
};
