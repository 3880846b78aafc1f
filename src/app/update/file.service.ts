import { Injectable } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { facadeOf, part } from '@app/core/facade';
import { FileDownloads } from './file-downloads';
import { checkAndLoadHcpPage } from './hcp-page';
import { HotUpdate } from './hot-update';
import { getInstallAppVersionNumber, getPackageName } from './installed-app';
import { PackageUpdate } from './package-update';
import { ServerVersion } from './server-version';
import { checkIfHcpUpdateByVersion, checkIfUpdateAppByVersion } from './versions';

/** Downloads files and updates the app. It delegates to the classes in this folder. Only the shell needs it. */
@Injectable({ providedIn: 'root' })
export class FileService extends facadeOf(
  part(FileDownloads, 'downloadFile'),
  part(ServerVersion, 'getServerVersion', 'checkAppUpdate', 'checkHcpUpdate', 'checkIfVersionUpdated'),
  part(HotUpdate, 'hcpUpdate', 'openNewVersion'),
  part(PackageUpdate, 'updateApk', 'openApk'),
) {
  static readonly checkAndLoadHcpPage = checkAndLoadHcpPage;

  readonly getLocalHcpVersion = AppHelper.getHcpVersion;
  readonly getInstallAppVersionNumber = getInstallAppVersionNumber;
  readonly getPackageName = getPackageName;
  readonly checkIfHcpUpdateByVersion = checkIfHcpUpdateByVersion;
  readonly checkIfUpdateAppByVersion = checkIfUpdateAppByVersion;
}
