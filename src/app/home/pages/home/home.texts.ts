import { textTable } from '@app/core/language/text-table';

export const homeTexts = textTable(
  {
    welcome: (name: string) => `欢迎您，${name}`,
    notLoggedIn: '您尚未登录 ',
    settings: '设置',
    logIn: '登录',
    getCertified: ' 请联系贵司人事，扫二维码完成相关认证 ',
    flight: '国内机票',
    train: '火车票',
    hotel: '国内酒店',
    hotelAbroad: '港澳台*海外酒店',
    car: '用车',
    askToLogIn: '您是否确定登录系统？',
    logInNow: '立即登录',
    notNow: '暂不登录',
    whichAccount:
      '用户尚未登录，请使用岚途商旅员工账号密码或绑定过账号的手机号登录系统（注意，请勿使用微信的账号和密码登录）,退出请点击小程序右上角小圆按钮退出小程序',
    logInFirst: '您尚未登录，请点击右上角登录按钮进行登录，退出请点击小程序右上角小圆按钮退出小程序',
  },
  {
    welcome: (name) => `Welcome, ${name}`,
    notLoggedIn: 'Not signed in',
    settings: 'Settings',
    logIn: 'Sign in',
    getCertified: "Please ask your company's HR department for its QR code, and scan it to get certified.",
    flight: 'Flight',
    train: 'Train',
    hotel: 'Hotel',
    hotelAbroad: 'Overseas hotel',
    car: 'Car',
    askToLogIn: 'Do you want to sign in?',
    logInNow: 'Sign in',
    notNow: 'Not now',
    whichAccount:
      'Sign in with your staff account or the mobile number bound to it, not with your WeChat account. To leave, tap the round button at the top right.',
    logInFirst: 'Please sign in first, at the top right. To leave, tap the round button above it.',
  },
);
