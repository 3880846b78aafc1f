import { Injector, NgZone, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import type { DownloadProgress } from '@app/update/update.models';
import { isUnreadable } from '../links/outside-address';
import { DownloadFileComponent } from './download-file/download-file.component';
import { DownloadItem, getFileNameWithExt } from './download-item';
import { showOutside } from './page-place';

const NOT_STARTED = { progress: 0, progressPercent: '0', isCompleted: false, failure: undefined };

/** The files that one screen fetches for its framed pages. Create it in a field initialiser. */
export class Downloads {
  readonly downloadItems: DownloadItem[] = [];
  private readonly injector = inject(Injector);
  private readonly zone = inject(NgZone);
  private readonly overlays = inject(Overlays);
  private readonly pageScope = inject(PageScope);
  private isListOpen = false;

  /** Fetches an address once, or again after a failure, and shows the list. */
  async downloadFile(url: string, name: string): Promise<void> {
    // WeChat opens no new window for a file.
    if (AppHelper.isWechatMini()) return showOutside(url);
    if (AppHelper.isWechatH5()) return AppHelper.redirect(url);
    const known = this.downloadItems.find((item) => item.url === url);
    const item = known ?? { url, name: getFileNameWithExt(url, name), ...NOT_STARTED };
    if (!known) this.downloadItems.push(item);
    if (!known || known.failure) void this.start(item);
    return this.onShowDonwloadItems();
  }

  async onShowDonwloadItems(): Promise<void> {
    if (this.isListOpen) return;
    this.isListOpen = true;
    await this.overlays
      .openModal(DownloadFileComponent, { downloadItems: this.downloadItems, restart: (item) => this.start(item) })
      .finally(() => (this.isListOpen = false));
  }

  private async start(item: DownloadItem): Promise<void> {
    const update = (state: Partial<DownloadItem>) => this.zone.run(() => Object.assign(item, state));
    if (AppHelper.isH5() || item.isLeftToBrowser) return leaveToBrowser(item);
    const isOnPage = this.pageScope.mark();
    update(NOT_STARTED);
    try {
      const { FileService } = await import('@app/update/file.service');
      const { nativePath } = await this.injector
        .get(FileService)
        .downloadFile(item.url, item.name, (progress) => update(progressOf(progress)));
      update({ progress: 1, progressPercent: '100%', isCompleted: true, filePath: nativePath });
    } catch (reason) {
      // Without CORS headers, a download always fails in Android's shell, as on a web page. An iPhone's plugin needs none.
      const isKeptOut = !AppHelper.isIos() && (await isUnreadable(item.url));
      // If the user has left the page, no browser opens: the list shows the failure.
      const isForBrowser = isKeptOut && isOnPage() && !document.hidden;
      if (isForBrowser) await this.zone.run(() => leaveToBrowser(item));
      else update({ isCompleted: false, failure: AppHelper.getMsg(reason) });
    }
  }
}

async function leaveToBrowser(item: DownloadItem): Promise<void> {
  Object.assign(item, { isLeftToBrowser: true, failure: undefined });
  try {
    await (AppHelper.isApp() ? AppHelper.openInSystemBrowser(item.url) : AppHelper.openBeside(item.url));
  } catch (reason) {
    Object.assign(item, { isLeftToBrowser: false, failure: AppHelper.getMsg(reason) });
  }
}

function progressOf({ loaded, total }: DownloadProgress): Partial<DownloadItem> {
  const progress = loaded / total;
  return { progress, progressPercent: `${(progress * 100).toFixed(2)}%`, isCompleted: progress >= 0.99 };
}
