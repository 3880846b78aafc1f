import { Call, Methods, method, refuse } from '../protocol';
import { identityOf } from '../world/accounts';
import { companies, findCompany } from '../world/companies';
import { matching } from './lists';

const PAGE_SIZE = 20;
const groupNames: Record<string, string | undefined> = { '20': '青岚集团' };

function requireAgent({ session }: Call): void {
  if (!session.numbers.AgentId) refuse('您没有权限操作', 'NOAUTHORIZE');
}

function matches(call: Call<{ Name?: string }>) {
  requireAgent(call);
  const clients = companies(call.world).map(({ settings: { Id, Name, GroupCompany } }) => ({
    Id,
    Name,
    GroupCompanyName: groupNames[GroupCompany.Id] ?? '独立客户',
  }));
  return matching(clients, call.data.Name, ({ Name }) => [Name]);
}

const selectTmc = method<{ TmcId: string }>((call) => {
  requireAgent(call);
  const company = findCompany(call.world, String(call.data.TmcId)) ?? refuse('客户不存在');
  call.session.numbers.TmcId = company.id;
  return identityOf(call.session);
});

export const agentMethods: Methods = {
  'TmcApiHomeUrl-Agent-QueryTmc': method<{ Name?: string; PageIndex: number }>((call) =>
    matches(call).slice(call.data.PageIndex * PAGE_SIZE, (call.data.PageIndex + 1) * PAGE_SIZE),
  ),
  'TmcApiHomeUrl-Agent-SelectTmc': selectTmc,
  'AgentApiHomeUrl-Home-QueryTmc': method(matches),
  'AgentApiHomeUrl-Home-SelectTmc': selectTmc,
};
