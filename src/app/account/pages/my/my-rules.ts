import { AppConfig } from '@app/core/config/app-config';
import { splitAt } from '@app/core/routing/paths';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { MemberEntity } from '@app/tmc/models/staff.models';

/** Sets the parameter `v`, so that a changed picture is fetched anew. The others stay to the letter: they may be signed. */
export function addVersionToUrl(address: string | undefined, version = Date.now()): string {
  if (!address) return '';
  const [path, query] = splitAt(address, '?');
  const others = query.split('&').filter((pair) => pair && !pair.startsWith('v='));
  return `${path}?${[...others, `v=${version}`].join('&')}`;
}

export function isDeveloper(member: MemberEntity | null, credentials: readonly CredentialsEntity[]): boolean {
  const { developerAllowList, production, mockProBuild } = AppConfig;
  return developerAllowList.some(
    (entry) =>
      (production && credentials.some(({ Number = '' }) => new RegExp(entry, 'i').test(Number))) ||
      (mockProBuild && [member?.Mobile, member?.RealName, member?.Name].includes(entry)),
  );
}
