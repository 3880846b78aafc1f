import { TestBed } from '@angular/core/testing';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { FlightGpService } from '../../flight-gp.service';
import { SelectPassengerGpPage } from './select-passenger-gp.page';

const DELETE = 'TmcApiBookUrl-FlightGp-DeletePassenger';

async function openList(...answers: boolean[]) {
  logInAs();
  const service = TestBed.inject(FlightGpService);
  service.setPassengerBookInfoGpSource([{ Cabin: {} }]);
  const flyers = ['沈清和', '顾南乔'].map((Name, at) => ({ Id: at + 1, Name, CredentialsType: 2, Number: `E${at}` }));
  const api = fakeApi({ 'TmcApiFlightGpUrl-Home-GetFrequentFlyer': () => flyers, [DELETE]: () => true });
  const dialogs = fakeDialogs(...answers);
  const { element } = render(SelectPassengerGpPage);
  const names = () => [...element.querySelectorAll('ion-radio b')].map(({ textContent }) => textContent);
  await vi.waitFor(() => expect(names()).toHaveLength(2));
  const pick = (value?: number) =>
    element.querySelector('ion-radio-group')?.dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
  const tap = (selector: string) => element.querySelector(selector)?.dispatchEvent(new Event('click'));
  const chosen = () => service.getfrequentBookInfo().map(({ passengerEntity }) => passengerEntity.Name);
  return { element, service, api, dialogs, names, pick, tap, chosen };
}

it('removes only the deleted passenger from the booking', async () => {
  const { service, api, dialogs, names, tap, chosen } = await openList(false);
  service.addFrequentBookInfo({ Id: '1', Name: '沈清和', Variables: {} });
  service.addFrequentBookInfo({ Id: '2', Name: '顾南乔', Variables: {} });
  tap('ion-item-option');
  await vi.waitFor(() => expect(dialogs.alerts).toHaveLength(1));
  expect([api.sent(DELETE), chosen().length]).toEqual([[], 2]);

  await settle();
  tap('ion-item-option');
  await vi.waitFor(() => expect(names()).toEqual(['顾南乔']));
  expect(api.sent(DELETE)).toEqual([{ Id: 1 }]);
  expect(chosen()).toEqual(['顾南乔']);
});

it('shows only the passengers that match the search text', async () => {
  const { element, names } = await openList();
  const typed = new CustomEvent('ionInput', { detail: { value: '南乔' } });
  element.querySelector('ion-searchbar')?.dispatchEvent(typed);
  await vi.waitFor(() => expect(names()).toEqual(['顾南乔']));
});

it.each([
  [undefined, ['请选择一个证件'], ['沈清和']],
  [1, ['已添加该乘客'], ['沈清和']],
  [2, ['完成添加旅客'], ['沈清和', '顾南乔']],
])('when the Id %s is picked, shows %j and has the passengers %j', async (id, messages, names) => {
  const { service, dialogs, pick, tap, chosen } = await openList(false);
  service.addFrequentBookInfo({ Id: '1', Name: '沈清和', Variables: {} });
  pick(id);
  tap('ion-footer ion-button');
  await vi.waitFor(() => expect(dialogs.alerts).toEqual(messages));
  expect(chosen()).toEqual(names);
});
