import { VersionRecord } from './update.models';

/** Versions are used as names of files and directories, so only numbers joined by "." are valid. */
const partsOf = (version: unknown) =>
  typeof version === 'string' && /^\d+(\.\d+)*$/.test(version) ? version.split('.').map(Number) : undefined;

/** True if only the last part differs. A lower number also counts, so that a version can be withdrawn. */
export function checkIfHcpUpdateByVersion(server: string | undefined, local: string): boolean {
  const [offered, own] = [partsOf(server), partsOf(local)];
  if (!offered || !own || offered.length !== own.length) return false;
  return offered[0] === own[0] && offered[1] === own[1] && offered.at(-1) !== own.at(-1);
}

/** True if the first two parts are higher. */
export function checkIfUpdateAppByVersion(server: string | undefined, local: string): boolean {
  const [offered, own] = [partsOf(server), partsOf(local)];
  if (!offered || !own) return false;
  return (offered[0] - own[0] || (offered[1] ?? 0) - (own[1] ?? 0)) > 0;
}

export const versionDirName = (version: string) => `www_${version.replaceAll('.', '_')}`;

export const apkFileName = (version: string) => `${version.replaceAll('.', '_')}.apk`;

/** The hot version to which a web-view address belongs; empty for the package's own files. */
export const versionOfAddress = (address: string) =>
  /^[^?#]*\/update\/www_([\d_]+)\//.exec(address)?.[1].replaceAll('_', '.') ?? '';

export interface RunSoFar {
  isPackageAnswered?: boolean;
  hotTries?: number;
}

export type UpdateStep = 'nothing' | 'ask' | 'compel';

const MOST_HOT_TRIES = 2;

/** Both rules compare with the installed package, not with a hot version. At most one of them applies. */
export function decideUpdate(
  { Version = '', EnabledAppUpdate, EnabledHcpUpdate, Ignore }: VersionRecord,
  installed: string,
  skippedHotVersions: string[],
  { isPackageAnswered, hotTries = 0 }: RunSoFar = {},
): Record<'package' | 'hot', UpdateStep> {
  const hasPackage = EnabledAppUpdate && checkIfUpdateAppByVersion(Version, installed);
  const hasHot = EnabledHcpUpdate && checkIfHcpUpdateByVersion(Version, installed);
  const step = Ignore ? 'ask' : 'compel';
  return {
    package: hasPackage && !(Ignore && isPackageAnswered) ? step : 'nothing',
    hot: hasHot && !skippedHotVersions.includes(Version) && hotTries < MOST_HOT_TRIES ? step : 'nothing',
  };
}
