export enum LoginMethod {
  Password = 'ApiLoginUrl-Home-Login',
  Mobile = 'ApiLoginUrl-Home-MobileLogin',
  Device = 'ApiLoginUrl-Home-DeviceLogin',
  Wechat = 'ApiLoginUrl-Home-WechatLogin',
  Dingtalk = 'ApiLoginUrl-Home-DingTalkLogin',
  WechatMiniMobile = 'ApiLoginUrl-Home-WechatMiniMobileLogin',
}

/** One way in which an account can prove itself when its password is forgotten. */
export interface ValidTypeModel {
  Type: string;
  Name: string;
  /** The masked number or address that the code goes to. */
  Value: string;
}
