import { textTable } from '@app/core/language/text-table';
import { privacyConsentTexts } from '../../components/privacy-consent/privacy-consent.texts';

const chinese = {
  title: '注册账号',
  mobile: '请输入手机号',
  code: '请输入验证码',
  sendCode: '发送验证码',
  resend: '秒后重发',
  password: '请输入密码',
  surePassword: '请再次输入密码',
  register: '立即注册',
  useWechatMobile: '使用微信手机号',
  failed: '注册失败，请稍后重试',
  notLoggedIn: (reason: string) => `注册成功，但自动登录失败：${reason}。请直接登录。`,
  consent: privacyConsentTexts.chinese,
};

export type RegisterTexts = typeof chinese;

export const registerTexts = textTable(chinese, {
  title: 'Register account',
  mobile: 'Please enter cell-phone',
  code: 'Verification Code',
  sendCode: 'Send code',
  resend: 'Resend in seconds',
  password: 'Please enter password',
  surePassword: 'Please enter the password again',
  register: 'Register now',
  useWechatMobile: 'Use wechat mobile phone number',
  failed: 'Registration failed. Please try again later.',
  notLoggedIn: (reason) => `You are registered, but could not be logged in: ${reason}. Please log in yourself.`,
  consent: privacyConsentTexts.english,
});
