import { WechatMiniMobile, miniMobileFields } from '../../mini-program';

export interface RegisterForm {
  Mobile: string;
  MobileCode: string;
  Password: string;
  SurePassword: string;
}

export type WechatMiniUser = Partial<
  Record<'wechatminicode' | 'nickName' | 'gender' | 'province' | 'city' | 'country' | 'avatarUrl', string>
>;

export function registrationData(form: RegisterForm, user?: WechatMiniUser, mobile?: WechatMiniMobile) {
  return {
    ...form,
    ...(user && {
      Nickname: user.nickName,
      Gender: user.gender,
      Province: user.province,
      City: user.city,
      Country: user.country,
      HeadUrl: user.avatarUrl,
    }),
    ...(mobile && { RegisterType: 'WechatMiniMobile', ...miniMobileFields(mobile) }),
    WechatMiniCode: mobile?.wechatminicode || user?.wechatminicode,
  };
}
