import { Methods, method, openMethod } from '../protocol';
import { translate } from '../world/translation';
import { versionRecord } from '../world/updates';

const HR_INVITATIONS = 'PresentationHrWebsiteUrl.Invitation.List.App_HrInvitation';

export const appServiceMethods: Methods = {
  'TmcApiHomeUrl-Translate-Translate': method<{ Content: string[] }>(({ data }) => ({
    Content: data.Content.map(translate),
  })),

  'ServiceVersionUrl-Home-Index': openMethod(({ world, origin }) => JSON.stringify(versionRecord(world, origin))),

  'ApiPasswordUrl-Push-Bind': method(() => true),

  'HrApiUrl-Authorize-Load': method(({ session }) =>
    ['zhou', 'chen'].includes(session.account.login) ? [HR_INVITATIONS] : [],
  ),
};
