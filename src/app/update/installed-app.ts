import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppVersionPlugin, fromCallbacks, shellPlugin } from '@app/core/shell';

/** The empty text when the plugin fails. */
export async function askAppVersionPlugin(question: keyof AppVersionPlugin): Promise<string> {
  const plugin = await shellPlugin('appVersion');
  return plugin ? fromCallbacks<string>((done, failed) => plugin[question](done, failed)).catch(() => '') : '';
}

// Only used if the plugin fails: in a hot version, this file comes from the zip and does not describe the package.
const fromConfigXml = (field: 'version' | 'pkgName') =>
  AppHelper.getAppVersionAndPkgNameFromConfigXml().then(
    (config) => config[field] ?? '',
    () => '',
  );

export const getInstallAppVersionNumber = async () =>
  (await askAppVersionPlugin('getVersionNumber')) || fromConfigXml('version');

export const getPackageName = async () => (await askAppVersionPlugin('getPackageName')) || fromConfigXml('pkgName');
