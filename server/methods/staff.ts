import { Call, Methods, method, refuse } from '../protocol';
import { companyOf, findStaff, staffOf } from '../world/companies';
import { staffRecord } from '../world/staff';
import { PageQuery, matching, pageOf } from './lists';

type NameQuery = PageQuery & { name?: string };

const searchStaff = (call: Call, keyword: string | undefined) =>
  matching(companyOf(call).staff, keyword, ({ name, number, mobile }) => [name, number, mobile]);

const colleague = (call: Call<{ AccountId?: string }>) => findStaff(companyOf(call), call.data.AccountId);

const costCenterItems = (call: Call, keyword?: string) =>
  matching(companyOf(call).costCenters, keyword, ({ Code, Name }) => [Code, Name]).map(({ Code, Name }) => ({
    Text: `${Code}-${Name}`,
    Value: Code,
  }));

function agentRecord({ session: { account, numbers } }: Call) {
  return numbers.AgentId && { AccountId: account.id, Name: account.name, BookType: 'All', BookTypeName: '全员代订' };
}

export const staffMethods: Methods = {
  'HrApiUrl-Staff-Get': method((call) => {
    const staff = staffOf(call);
    return staff ? staffRecord(staff) : agentRecord(call);
  }),

  'HrApiUrl-Staff-ComfirmInfo': method<{ IsModifyPassword: boolean; IsModifyCredentials: boolean }>((call) => {
    const staff = staffOf(call) ?? refuse('员工不存在');
    staff.isModifyPassword ||= call.data.IsModifyPassword;
    staff.isConfirmInfo ||= call.data.IsModifyCredentials;
  }),

  'HrApiUrl-Workbench-Load': method(({ origin }) => ({
    常用: [{ Name: '差旅预订', ImageUrl: `${origin}/img/logo.png` }],
  })),

  'TmcApiHomeUrl-Staff-List': method<PageQuery & { Name?: string }>((call) => {
    const caller = staffOf(call);
    const bookable = searchStaff(call, call.data.Name).filter(
      (staff) => caller?.bookType !== 'Self' || staff === caller,
    );
    return pageOf(bookable, call.data).map((staff) => ({
      ...staffRecord(staff),
      HideNumber: staff.credentials.at(0)?.HideNumber,
    }));
  }),

  'TmcApiHomeUrl-Staff-Credentials': method<{ AccountId?: string }>((call) => colleague(call)?.credentials ?? []),

  'TmcApiHomeUrl-Staff-Passengers': method<{ AccountId?: string }>((call) =>
    (colleague(call)?.frequentPassengers ?? []).map(({ Type, TypeName, ...passenger }) => ({
      ...passenger,
      CredentialsType: Type,
      CredentialsTypeName: TypeName,
    })),
  ),

  'TmcApiBookUrl-Home-Credentials': method<{ AccountIds: string }>((call) =>
    Object.fromEntries(
      call.data.AccountIds.split(';').map((id) => [id, findStaff(companyOf(call), id)?.credentials ?? []]),
    ),
  ),

  'TmcApiBookUrl-Home-SearchApprovals': method<NameQuery>((call) =>
    pageOf(searchStaff(call, call.data.name), call.data).map(({ name, email, number, accountId }) => ({
      Text: `${name}|${email}|${number}`,
      Value: accountId,
    })),
  ),

  'TmcApiTravelUrl-Home-GetStaffs': method<NameQuery>((call) =>
    pageOf(searchStaff(call, call.data.name), call.data).map(({ name, accountId }) => ({
      Text: name,
      Value: accountId,
    })),
  ),

  'TmcApiBookUrl-Home-SearchLinkman': method<NameQuery>((call) =>
    pageOf(searchStaff(call, call.data.name), { PageSize: 50 }).map(({ name, email, mobile, accountId }) => ({
      Text: name,
      Value: `${email}|${mobile}|${accountId}`,
    })),
  ),

  'TmcApiBookUrl-Home-GetCostCenter': method<NameQuery>((call) => costCenterItems(call, call.data.name)),

  'TmcApiBookUrl-Home-GetOrganizations': method((call) => companyOf(call).departments),
};
