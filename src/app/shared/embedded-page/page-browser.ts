import { NgZone, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Timers } from '@app/core/async/timers';
import { encodeAddress } from '@app/core/routing/web-address';
import { InAppBrowserWindow, shellPlugin } from '@app/core/shell';

const CLOSING_TIME = 200;

const OPTIONS = AppHelper.browserOptions({
  usewkwebview: 'yes',
  location: 'no',
  toolbar: 'yes',
  zoom: 'no',
  footer: 'no',
  closebuttoncaption: '关闭(CLOSE)',
  closebuttoncolor: '#2596D9',
  navigationbuttoncolor: '#2596D9',
});

/** The one in-app browser of a page. Create it in a field initialiser. */
export class PageBrowser {
  private readonly zone = inject(NgZone);
  private readonly timers = new Timers();
  private window?: InAppBrowserWindow;

  constructor(private readonly onClosedByUser: () => void) {}

  /**
   * Opens a browser in place of the last one. Resolves with false if none has opened. Without the plugin, the phone's own browser
   * opens. It counts as closed when the user returns to the app.
   */
  async open(address: string): Promise<boolean> {
    if (!address || !(await AppHelper.mayLoad(address))) return false;
    const plugin = await shellPlugin('inAppBrowser');
    this.close();
    if (plugin) this.window = plugin.open(encodeAddress(address), '_blank', OPTIONS);
    else this.window = await phoneBrowser(address);
    this.window.addEventListener('exit', this.onExit);
    return true;
  }

  close(): void {
    this.release()?.close();
  }

  private readonly onExit = () => {
    this.release();
    this.zone.run(() => this.timers.after(CLOSING_TIME, this.onClosedByUser));
  };

  private release(): InAppBrowserWindow | undefined {
    const released = this.window;
    this.window = undefined;
    released?.removeEventListener('exit', this.onExit);
    return released;
  }
}

function phoneBrowser(address: string): Promise<InAppBrowserWindow> {
  const watch = new AbortController();
  const browser = Object.assign(new EventTarget(), { close: () => watch.abort() });
  const tellReturn = () => {
    if (document.hidden) return;
    watch.abort();
    browser.dispatchEvent(new Event('exit'));
  };
  document.addEventListener('visibilitychange', tellReturn, { signal: watch.signal });
  return AppHelper.openInSystemBrowser(address).then(() => browser);
}
