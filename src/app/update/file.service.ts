import { Injectable } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { frontOf, part } from '@app/core/front-of';
import { FileDownloads } from './file-downloads';
import { checkAndLoadHcpPage } from './hcp-page';
import { HotUpdate } from './hot-update';
import { getInstallAppVersionNumber, getPackageName } from './installed-app';
import { PackageUpdate } from './package-update';
import { ServerVersion } from './server-version';
import { checkIfHcpUpdateByVersion, checkIfUpdateAppByVersion } from './versions';

/** Downloads, and the updates of the app itself: a front over the files beside it. Only the shell has use for it. */
@Injectable({ providedIn: 'root' })
export class FileService extends frontOf(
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
