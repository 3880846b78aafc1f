import { AppHelper } from '@app/core/app-helper/app-helper';
import { shellPlugin } from '@app/core/shell';

const leadingParts = (version: string) => version.split('.').slice(0, -1).join('.');

/** Has the shell switch to the downloaded version of the app's own files, if it holds one. */
export async function checkAndLoadHcpPage(address = location.href): Promise<void> {
  const hcp = await shellPlugin('hcp');
  if (!hcp) return;
  const installed = await AppHelper.getAppVersion();
  const downloaded = AppHelper.getHcpVersion();
  // Files that were downloaded for an earlier package must not hide the package that has replaced it.
  if (installed && downloaded && leadingParts(installed) !== leadingParts(downloaded)) {
    await hcp.saveHcpPath('');
    AppHelper.setHcpVersion('');
    return;
  }
  // The files of version 1.2.5 lie in a folder named "1_2_5".
  const running = /\d+_\d+_\d+/.exec(address)?.[0].replaceAll('_', '.') ?? installed;
  if (!AppHelper.isIos() || (running && downloaded && running !== downloaded)) await hcp.loadHcpPage();
}
