import { AppHelper } from '../app-helper/app-helper';
import { AndroidPermissionsPlugin, fromCallbacks, shellPlugin } from '../shell';

const ROUGH = 'android.permission.ACCESS_COARSE_LOCATION';
const EXACT = 'android.permission.ACCESS_FINE_LOCATION';

const permissionsPlugin = async () => (AppHelper.isAndroid() ? shellPlugin('permissions') : undefined);

const isAllowed = (plugin: AndroidPermissionsPlugin, name: string) =>
  fromCallbacks<{ hasPermission: boolean }>((done, failed) => plugin.checkPermission(name, done, failed)).then(
    ({ hasPermission }) => hasPermission,
    () => false,
  );

/** Asks the user only if he has allowed neither the rough position nor the exact one. */
export async function askForPosition(): Promise<void> {
  const plugin = await permissionsPlugin();
  if (!plugin || (await isAllowed(plugin, ROUGH)) || (await isAllowed(plugin, EXACT))) return;
  await fromCallbacks<unknown>((done, failed) => plugin.requestPermissions([ROUGH, EXACT], done, failed)).catch(
    () => undefined,
  );
}

/**
 * Whether the user has allowed only the rough position. The exact one must then not be requested: Android's shell would ask for
 * the permission again, and then return no position at all.
 */
export async function isOnlyRoughAllowed(): Promise<boolean> {
  const plugin = await permissionsPlugin();
  return !!plugin && (await isAllowed(plugin, ROUGH)) && !(await isAllowed(plugin, EXACT));
}
