import { AppHelper } from '../app-helper/app-helper';
import { AppConfig } from '../config/app-config';

/** What runs before the app exists. A step that fails does not keep the others from running. */
export function prepareStart(): void {
  const steps = [
    () => AppHelper.initlizeQueryParamers(),
    () => AppHelper.processPath(),
    () => (document.title = AppConfig.appTitle || document.title),
    settleStyle,
    () => window.addEventListener('message', (event) => AppHelper.windowMsgSource.next(event)),
    AppHelper.checkNetworkStatus,
  ];
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      console.error(error);
    }
  }
}

function settleStyle(): void {
  const style = AppHelper.getStyle() || AppHelper.getLanguage() || AppConfig.defaultStyle;
  AppHelper.setStyle(style);
  AppHelper.getQueryParamers()['language'] ||= style === 'en' ? 'en' : 'cn';
}
