import { fakeApi } from '@testing/fake-api';
import { agentOf, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { SelectCustomerPage } from './select-customer.page';

it('lets an agent book for a company on the second page of his list', async () => {
  const companies = Array.from({ length: 21 }, (_, index) => ({ Id: `${index + 1}`, Name: `公司${index + 1}` }));
  const api = fakeApi({
    'TmcApiHomeUrl-Agent-QueryTmc': ({ PageIndex }) => companies.slice(20 * PageIndex, 20 * (PageIndex + 1)),
    'TmcApiHomeUrl-Agent-SelectTmc': ({ TmcId }) => ({ Numbers: { AgentId: '31', TmcId } }),
  });
  logInAs('1004', agentOf(1));
  const { component: page, element } = render(SelectCustomerPage);
  const rows = () => [...element.querySelectorAll<HTMLElement>('.ui-rows button')];
  await runInZone(() => page['search'].search(''));
  await expect.poll(rows).toHaveLength(20);
  await runInZone(() => page['search'].list.loadMore());
  await expect.poll(rows).toHaveLength(21);
  runInZone(() => rows()[20].click());
  await expect.poll(() => api.sent('TmcApiHomeUrl-Agent-SelectTmc')).toEqual([{ TmcId: '21' }]);
});
