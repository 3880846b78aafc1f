export enum LoginMethod {
  Password = 'ApiLoginUrl-Home-Login',
  Mobile = 'ApiLoginUrl-Home-MobileLogin',
  Device = 'ApiLoginUrl-Home-DeviceLogin',
  Wechat = 'ApiLoginUrl-Home-WechatLogin',
  Dingtalk = 'ApiLoginUrl-Home-DingTalkLogin',
  WechatMiniMobile = 'ApiLoginUrl-Home-WechatMiniMobileLogin',
}

/** A way to verify the owner of an account if the password is forgotten. */
export interface ValidTypeModel {
  Type: string;
  Name: string;
  /** The masked number or address that the code goes to. */
  Value: string;
}
