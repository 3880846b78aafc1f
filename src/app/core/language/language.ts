import { getStoredText } from '../app-helper/local-store';

export const currentLanguage = (): string => getStoredText('language') || getStoredText('style') || 'cn';
export const isEnglish = () => currentLanguage() === 'en';

export const text =
  (chinese: string, english = chinese) =>
  (): string =>
    isEnglish() ? english : chinese;

/** The few texts that the start needs. Pages find them, with all others, in `LanguageHelper`. */
export const startTexts = {
  getApiExceptionTip: text('接口调用异常', 'Network error'),
  getApiMobileAppError: text('应用内部错误'),
  getApiTimeoutTip: text('请求超时', 'Network error'),
  getAppDoubleClickExit: text('再按一次退出应用', 'Press again to exit'),
  getCancelTip: text('取消', 'Cancel'),
  getConfirmTip: text('确定', 'Ok'),
  getMsgTip: text('提示', 'Notice'),
  getNetworkErrorTip: text('网络错误', 'Network error'),
  getOfflineTip: text('网络中断，请检查网络设置', 'You are offline. Please check your network.'),
  getRetryTip: text('重试', 'Try again'),
};

/** The texts of the login page. It does not load all other texts either. */
export const loginTexts = {
  getLoginMobileTip: text('请输入手机号码', 'Please enter your mobile phone'),
  getLoginNameTip: text('请输入登入名', 'Please enter user name'),
  getLoginPasswordTip: text('请输入登入密码', 'Please enter Password'),
  getMobileCodeTip: text('请输入手机收到的验证码', 'Please enter the code from the SMS'),
  getNegativeTip: text('否'),
  getYesTip: text('是'),
};
