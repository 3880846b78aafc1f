import { Methods, method, refuse } from '../protocol';

export const carMethods: Methods = {
  'TmcApiCarUrl-Car-VerifyStaff': method<{ Mobile?: string }>(({ session, data, fields, origin }) => {
    if (!session.numbers.TmcId) refuse('您没有用车权限');
    if (!/^1\d{10}$/.test(data.Mobile ?? '')) refuse('请输入正确的手机号');
    // The app names its language only to pages that it frames, and this one takes its place.
    return `${origin}/ride.html?mobile=${data.Mobile}${fields['Language'] === 'en' ? '&lang=en' : ''}`;
  }),
};
