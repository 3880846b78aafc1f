import { textTable } from '@app/core/language/text-table';

const chinese = {
  title: '登录',
  logo: '公司logo',
  byAccount: '账号密码登录',
  byMobile: '手机快捷登录',
  name: '请输入用户名/手机号',
  password: '请输入密码',
  showPassword: '显示密码',
  mobile: '请输入已绑定的手机号',
  code: '请输入验证码',
  sendCode: '发送验证码',
  resend: '秒后重发',
  miniProgramTip: '请勿使用微信用户的用户名或密码!',
  login: '登录',
  loggingIn: '正在登录...',
  forgotPassword: '忘记密码',
  register: '注册账号',
  thirdParty: '第三方登录',
  wechat: '微信图标',
  byDingtalk: '钉钉登录',
  byWechatMobile: '使用微信手机号',
  wechatFailed: 'wechat登录失败',
};

export type LoginTexts = typeof chinese;

export const loginTexts = textTable(chinese, {
  ...chinese,
  title: 'Login',
  byAccount: 'Account login',
  byMobile: 'Phone login',
  name: 'Username/Telephone',
  password: 'Password',
  showPassword: 'Show password',
  mobile: 'Telephone',
  code: 'Verification Code',
  sendCode: 'Send Captcha',
  resend: 'Resend in seconds',
  miniProgramTip: 'Do not use wechat user name or password!',
  login: 'Sign in',
  loggingIn: 'Signing in...',
  forgotPassword: 'Forget the password',
  register: 'Register',
  thirdParty: 'Third party login',
  byDingtalk: 'Sign in with DingTalk',
  byWechatMobile: 'Use wechat mobile phone number',
});
