import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppVersionPlugin, promised, shellPlugin } from '@app/core/shell';

/** The empty text when the plugin fails. */
export async function askAppVersionPlugin(question: keyof AppVersionPlugin): Promise<string> {
  const plugin = await shellPlugin('appVersion');
  return plugin ? promised<string>((done, failed) => plugin[question](done, failed)).catch(() => '') : '';
}

// Only the last resort: inside a hot version this file is the zip's own, and says nothing of the package.
const fromConfigXml = (field: 'version' | 'pkgName') =>
  AppHelper.getAppVersionAndPkgNameFromConfigXml().then(
    (config) => config[field] ?? '',
    () => '',
  );

export const getInstallAppVersionNumber = async () =>
  (await askAppVersionPlugin('getVersionNumber')) || fromConfigXml('version');

export const getPackageName = async () => (await askAppVersionPlugin('getPackageName')) || fromConfigXml('pkgName');
