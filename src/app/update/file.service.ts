import { Injectable, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { FileDownloads } from './file-downloads';
import { checkAndLoadHcpPage } from './hcp-page';
import { HotUpdate } from './hot-update';
import { getInstallAppVersionNumber, getPackageName } from './installed-app';
import { PackageUpdate } from './package-update';
import { ServerVersion } from './server-version';
import { checkIfHcpUpdateByVersion, checkIfUpdateAppByVersion } from './versions';

/** Downloads, and the updates of the app itself: a front over the files beside it. Only the shell has use for it. */
@Injectable({ providedIn: 'root' })
export class FileService {
  static readonly checkAndLoadHcpPage = checkAndLoadHcpPage;

  private readonly downloads = inject(FileDownloads);
  private readonly server = inject(ServerVersion);
  private readonly hot = inject(HotUpdate);
  private readonly apk = inject(PackageUpdate);

  readonly downloadFile = this.downloads.downloadFile.bind(this.downloads);

  readonly getLocalHcpVersion = AppHelper.getHcpVersion;
  readonly getInstallAppVersionNumber = getInstallAppVersionNumber;
  readonly getPackageName = getPackageName;
  readonly checkIfHcpUpdateByVersion = checkIfHcpUpdateByVersion;
  readonly checkIfUpdateAppByVersion = checkIfUpdateAppByVersion;

  readonly getServerVersion = this.server.getServerVersion.bind(this.server);
  readonly checkAppUpdate = this.server.checkAppUpdate.bind(this.server);
  readonly checkHcpUpdate = this.server.checkHcpUpdate.bind(this.server);
  readonly checkIfVersionUpdated = this.server.checkIfVersionUpdated.bind(this.server);

  readonly hcpUpdate = this.hot.hcpUpdate.bind(this.hot);
  readonly openNewVersion = this.hot.openNewVersion.bind(this.hot);

  readonly updateApk = this.apk.updateApk.bind(this.apk);
  readonly openApk = this.apk.openApk.bind(this.apk);
}
