import { AppConfig } from '@app/core/config/app-config';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { MemberEntity } from '@app/tmc/models/staff.models';

export function isDeveloper(member: MemberEntity | null, credentials: readonly CredentialsEntity[]): boolean {
  const { developerAllowList, production, mockProBuild } = AppConfig;
  return developerAllowList.some(
    (entry) =>
      (production && credentials.some(({ Number = '' }) => new RegExp(entry, 'i').test(Number))) ||
      (mockProBuild && [member?.Mobile, member?.RealName, member?.Name].includes(entry)),
  );
}
