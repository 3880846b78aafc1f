import { Call, Methods, method, refuse } from '../protocol';
import { companies } from '../world/companies';
import { policies } from '../world/policies';
import { worldPart } from '../world/world';
import { matching } from './lists';

/** The accounts that have answered their invitation, and those that have applied without one. */
const answered = worldPart(() => new Set<string>());
const applicants = worldPart(() => new Set<string>());

const inviter = ({ world }: Call) => companies(world)[0];
const named = <T extends { Name: string }>(list: T[], keyword?: string) =>
  matching(list, keyword, ({ Name }) => [Name]);

export const invitationMethods: Methods = {
  'HrApiUrl-Invitation-List': method((call) => {
    const { numbers, account } = call.session;
    const isInvited = !numbers.HrId && !answered(call.world).has(account.id);
    return isInvited ? [{ Id: '1', Name: `${inviter(call).settings.Name}邀请您加入` }] : [];
  }),

  'HrApiUrl-Invitation-Handle': method(({ world, session }) => !!answered(world).add(session.account.id)),

  'HrApiUrl-Invitation-Policy': method<{ Name?: string }>(({ data }) =>
    named(Object.values(policies), data.Name).map(({ Id, Name }) => ({ Id, Name })),
  ),

  'HrApiUrl-Invitation-CostCenter': method<{ Name?: string }>((call) =>
    named(inviter(call).costCenters, call.data.Name),
  ),

  'HrApiUrl-Invitation-Organization': method<{ ParentId: string }>((call) => {
    const { departments } = inviter(call);
    const parentId = call.data.ParentId === '0' ? departments[0].Id : call.data.ParentId;
    const below = (id: string) => departments.filter(({ Parent }) => Parent?.Id === id);
    return below(parentId).map((department) => ({ ...department, Children: below(department.Id) }));
  }),

  'HrApiUrl-Invitation-Add': method(({ world, session: { account } }) => {
    if (applicants(world).has(account.id)) refuse('已提交过申请', 'Exist');
    applicants(world).add(account.id);
  }),
};
