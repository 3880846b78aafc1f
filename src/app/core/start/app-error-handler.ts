import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { AppHelper } from '../app-helper/app-helper';
import { DroppedAnswer } from '../async/dropped-answer';
import { Timers } from '../async/timers';
import { startTexts } from '../language/language';
import { LogService } from '../log/log.service';

const LOADING_GRACE_TIME = 5000;

/** Reports to the server what nobody has caught. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  // The log needs the router, which needs the error handler.
  private readonly injector = inject(Injector);
  private readonly timers = new Timers();

  async handleError(error: unknown): Promise<void> {
    // zone.js may wrap the reason of an unhandled rejection.
    if (error instanceof DroppedAnswer || Object(error).rejection instanceof DroppedAnswer) return;
    console.error(error);
    try {
      // The failed work will not close its own loading indicator any more.
      this.timers.after(LOADING_GRACE_TIME, AppHelper.hideLoading);
      const Message = `${startTexts.getApiMobileAppError()},来自 ${await describePlatform()}`;
      this.injector.get(LogService).addException({ Message, Method: 'AppErrorHandler_', Error: error });
      // Otherwise the tap that asked for it would seem to do nothing.
      if (AppHelper.isMissingCode(error)) await AppHelper.toast(error, 2000, 'middle');
    } catch (failure) {
      console.error(failure);
    }
  }
}

async function describePlatform(): Promise<string> {
  const system = AppHelper.isIos() ? 'ios' : 'android';
  if (AppHelper.isH5()) return `${system} ${AppHelper.isWechatH5() ? 'wechatH5' : AppHelper.getCurrentPlatform()}`;
  const version = await AppHelper.getAppVersion().catch(() => '');
  return `${system} app(appversion=${version},hcpversion=${AppHelper.getHcpVersion()})`;
}
