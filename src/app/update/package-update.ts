import { Injectable, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { encodeAddress } from '@app/core/routing/web-address';
import { dataPath, hasMd5, pathOf, removeEntries, removeRecursively, requirePlugin } from './device-files';
import { FileDownloads } from './file-downloads';
import { getInstallAppVersionNumber } from './installed-app';
import { ServerVersion, codeAddress } from './server-version';
import { OnApkProgress, VersionRecord } from './update.models';
import { fileTexts } from './update.texts';
import { apkFileName, checkIfUpdateAppByVersion } from './versions';

/** Fetches a new Android package for the system's installer. */
@Injectable({ providedIn: 'root' })
export class PackageUpdate {
  private readonly serverVersion = inject(ServerVersion);
  private readonly downloads = inject(FileDownloads);

  /** The path of the verified package. If the download fails, shows the error and returns "". Rejects a damaged package. */
  async updateApk(onProgress?: OnApkProgress): Promise<string> {
    const record = (await this.serverVersion.getServerVersion()) ?? {};
    if (!checkIfUpdateAppByVersion(record.Version, await getInstallAppVersionNumber())) return '';
    const path = await this.downloadApk(record, onProgress).catch((reason) => {
      console.warn(reason);
      AppHelper.toast(reason, 2000, 'bottom');
      return '';
    });
    onProgress?.({ hcpUpdateComplete: true });
    if (path === undefined) throw localize(fileTexts).damaged;
    return path;
  }

  async openApk(path: string): Promise<void> {
    await (await requirePlugin('hcp')).installApk(path);
  }

  /** Undefined if the downloaded file is damaged. */
  private async downloadApk({ Version = '', ApkDownloadUrl, ApkMd5 }: VersionRecord, onProgress?: OnApkProgress) {
    const [update, name] = [await dataPath('update'), apkFileName(Version)];
    const path = pathOf(update, name);
    onProgress?.({ total: 100, loaded: 90, taskDesc: '正在初始化应用...' });
    if ((await checkPathOrFileExists(path)) && (await hasMd5(path, ApkMd5))) {
      onProgress?.({ total: 100, loaded: 100, taskDesc: '应用初始化完成...' });
      return path;
    }
    const url = codeAddress(ApkDownloadUrl);
    if (!url) throw localize(fileTexts).notTransferred;
    // Keeps the directories, which contain the hot versions: the app may be running from one.
    await removeEntries(update, ({ isDirectory }) => !isDirectory);
    await this.downloads.downLoadFile(url, update, name, onProgress);
    if (await hasMd5(path, ApkMd5)) return path;
    await removeRecursively(path);
    return undefined;
  }
}

async function checkPathOrFileExists(path: string): Promise<boolean> {
  return (await requirePlugin('hcp')).checkPathOrFileExists(path).then(
    () => true,
    () => false,
  );
}

export async function openAppStore(): Promise<void> {
  const digits = AppHelper.getAppStoreAppId().replace(/^id/i, '');
  const address = encodeAddress(`https://apps.apple.com/cn/app/id${digits}`);
  if (!(await AppHelper.openInAppBrowser(address))) throw new Error('The App Store page could not be opened');
}
