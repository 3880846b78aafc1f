import { createHash } from 'node:crypto';
import { zipSync } from 'fflate';
import { World, worldPart } from './world';

const md5 = (bytes: Uint8Array) => createHash('md5').update(bytes).digest('hex');

/** A hot update of these files, by their paths under "www". */
export function hotUpdateOf(files: Record<string, Uint8Array>): Buffer {
  const list = Object.entries(files).map(([file, bytes]) => ({ file, hash: md5(bytes) }));
  const www = { ...files, 'filesHash.json': Buffer.from(JSON.stringify(list)) };
  return Buffer.from(zipSync({ www }, { level: 1 }));
}

/** No update is offered until a test puts fields of its own into `record`. */
export const offeredUpdate = worldPart(() => ({
  record: {} as Record<string, unknown>,
  zip: hotUpdateOf({ 'index.html': Buffer.from('<!doctype html><meta charset="utf-8"><h1>新版本</h1>') }),
  apk: Buffer.from('a package that no phone would install'),
}));

export function versionRecord(world: World, origin: string) {
  const { record, zip, apk } = offeredUpdate(world);
  return {
    Version: '1.0.0',
    EnabledHcpUpdate: false,
    EnabledAppUpdate: false,
    DownloadUrl: `${origin}/releases/www.zip`,
    Md5: md5(zip),
    ApkDownloadUrl: `${origin}/releases/lantu.apk`,
    ApkMd5: md5(apk),
    Ignore: true,
    UpdateDescriptions: ['航班列表打开更快', '修复了已知问题'],
    IsShowThirdPartyLogin: true,
    isShowVConsole: false,
    ...record,
  };
}
