import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { TravelFormStatusType } from '../../travel.models';
import { ApplicationRow, rowOf } from './application-row';
import { BusinessListPage } from './business-list.page';

const LIST = 'TmcApiTravelUrl-Home-List';
const REMOVE = 'TmcApiTravelUrl-Home-Remove';
const { Pass, Waiting, WaiteSubmit, Closed } = TravelFormStatusType;

it.each<[TravelFormStatusType, Partial<ApplicationRow>]>([
  [WaiteSubmit, { time: '2030.03.01 08:00', isDraft: true, isWaiting: false, isExpired: true }],
  [Waiting, { time: '2030.03.02 09:00', isDraft: false, isWaiting: true, isDecided: false }],
  [Pass, { time: '2030.03.02 09:00', isWaiting: false, isDecided: true, stamps: ['pass', 'overdue'] }],
  [Closed, { time: '', isWaiting: false, isDecided: false, isExpired: false }],
])('an overdue application of status %i is shown as %j', (status, row) => {
  const Trips = [{ FromCityName: '北京(中国)', ToCityName: '上海,广州' }, {}];
  const times = { InsertTime: '2030-03-01T08:00:00', ApplyTime: '2030-03-02T09:00:00' };
  const shown = rowOf({ Status: status, StatusType: status, IsOverdue: true, Trips, ...times });
  expect(shown).toMatchObject({ ...row, way: { from: '北京', to: '上海 · 广州' }, furtherTrips: [{}] });
});

it('a draft is deleted only after confirmation', async () => {
  logInAs();
  const { alerts } = fakeDialogs(false);
  const api = fakeApi({ [LIST]: () => [{ Id: '7', Status: WaiteSubmit }], [REMOVE]: () => true });
  const { element } = render(BusinessListPage);
  const button = await vi.waitUntil(() => element.querySelector('.ui-order__foot ion-button'));
  for (const sent of [[], [{ Id: '7' }]]) {
    button.dispatchEvent(new Event('click'));
    await settle();
    expect(api.sent(REMOVE)).toEqual(sent);
  }
  expect(alerts).toEqual(['确定删除?', '确定删除?']);
});

it('revoking an application shows the result and reloads the list', async () => {
  logInAs();
  const { alerts } = fakeDialogs();
  const CANCEL = 'TmcApiTravelUrl-Home-Cancel';
  const forms = [
    { Id: '7', Status: Waiting },
    { Id: '8', Status: Waiting },
  ];
  const api = fakeApi({ [LIST]: () => forms, [CANCEL]: () => ({ Message: forms.pop() && '已撤回' }) });
  const { element } = render(BusinessListPage);
  const buttons = () => [...element.querySelectorAll('.ui-order__foot ion-button')];
  await vi.waitFor(() => expect(buttons()).toHaveLength(2));
  buttons()[1].dispatchEvent(new Event('click'));
  await vi.waitFor(() => expect(buttons()).toHaveLength(1));
  expect([api.sent(CANCEL), alerts]).toEqual([[{ Id: '8' }], ['已撤回']]);
});

it('the list is searched by text and by status', async () => {
  logInAs();
  const api = fakeApi({ [LIST]: () => [] });
  const { element } = render(BusinessListPage);
  const fire = (selector: string, event: Event) => element.querySelector(selector)?.dispatchEvent(event);
  fire('ion-searchbar', new CustomEvent('ionInput', { detail: { value: '验收' } }));
  fire('ion-searchbar', new KeyboardEvent('keyup', { key: 'Enter' }));
  fire('ion-select', new CustomEvent('ionChange', { detail: { value: '4' } }));
  await vi.waitFor(() => expect(api.sent(LIST).at(-1)).toMatchObject({ SearchContent: '验收', StatusType: '4' }));
});
