import { ErrorHandler, Injectable, Injector, inject } from '@angular/core';
import { AppHelper } from '../app-helper/app-helper';
import { CancelledError } from '../async/cancelled-error';
import { Timers } from '../async/timers';
import { startTexts } from '../language/language';
import { LogService } from '../log/log.service';

const LOADING_GRACE_TIME = 5000;

/** Reports uncaught errors to the server. */
@Injectable()
export class AppErrorHandler implements ErrorHandler {
  // Injected later, because `LogService` needs the router, which needs the error handler.
  private readonly injector = inject(Injector);
  private readonly timers = new Timers();
  private readonly logged = new Set<string>();

  async handleError(error: unknown): Promise<void> {
    // zone.js may wrap the reason of an unhandled rejection.
    if (error instanceof CancelledError || Object(error).rejection instanceof CancelledError) return;
    // An event without an error, such as "Script error.". Angular suppresses the browser's own message, so this logs it.
    if (Object(error).cause instanceof ErrorEvent) return console.warn(error);
    console.error(error);
    try {
      // The code that failed may not hide its loading indicator any more.
      this.timers.after(LOADING_GRACE_TIME, AppHelper.hideLoading);
      if (this.isNew(error)) {
        const Message = `${startTexts.getApiMobileAppError()},来自 ${await describePlatform()}`;
        this.injector.get(LogService).addException({ Message, Method: 'AppErrorHandler_', Error: error });
      }
      // Otherwise a tap would seem to do nothing when a page's code can't be loaded.
      if (AppHelper.isMissingCode(error)) await AppHelper.toast(error, 2000, 'middle');
    } catch (failure) {
      console.error(failure);
    }
  }

  /** Reports each error once: a broken template fails at every change detection, and would fill the log. */
  private isNew(error: unknown): boolean {
    const { message, stack } = Object(error);
    if (!stack) return true;
    // Safari's stacks lack the message.
    const trace = `${message}\n${stack}`;
    const isNew = !this.logged.has(trace);
    this.logged.add(trace);
    return isNew;
  }
}

async function describePlatform(): Promise<string> {
  const system = AppHelper.isIos() ? 'ios' : 'android';
  if (AppHelper.isH5()) return `${system} ${AppHelper.isWechatH5() ? 'wechatH5' : AppHelper.getCurrentPlatform()}`;
  const version = await AppHelper.getAppVersion().catch(() => '');
  return `${system} app(appversion=${version},hcpversion=${AppHelper.getHcpVersion()})`;
}
