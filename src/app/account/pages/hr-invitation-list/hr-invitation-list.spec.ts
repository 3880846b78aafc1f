import { fakeApi, later, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { HrInvitationListPage } from './hr-invitation-list.page';

const HANDLE = 'HrApiUrl-Invitation-Handle';
const LIST = 'HrApiUrl-Invitation-List';

describe('the list of invitations', () => {
  it('sends one answer per invitation, even after a reload, and a second one only after a failure', async () => {
    const slow = later();
    const dialogs = fakeDialogs();
    const api = fakeApi({
      [LIST]: () => [{ Id: '1' }, { Id: '2' }],
      [HANDLE]: ({ Id }) => (Id === '1' ? slow.promise : true),
    });
    logInAs();
    const { element } = render(HrInvitationListPage);
    const buttons = () => element.querySelectorAll<HTMLElement>('section ion-button');
    const tap = async (index: number) => {
      buttons()[index].dispatchEvent(new Event('click'));
      await settle();
    };
    await expect.poll(buttons).toHaveLength(4);

    await tap(0);
    await tap(3);
    await expect.poll(() => api.sent(LIST)).toHaveLength(2);
    await settle();
    await tap(1);
    expect(api.sent(HANDLE)).toEqual([
      { Id: '1', Status: true },
      { Id: '2', Status: false },
    ]);

    slow.resolve(refusal('系统繁忙'));
    await expect.poll(() => dialogs.alerts).toEqual(['系统繁忙']);
    await tap(1);
    await expect.poll(() => api.sent(HANDLE)).toHaveLength(3);
  });
});
