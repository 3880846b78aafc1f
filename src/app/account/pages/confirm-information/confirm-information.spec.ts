import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { fakeApi, refusal } from '@testing/fake-api';
import { agentOf, fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { ConfirmInformationPage } from './confirm-information.page';

const OWN = '/confirm-information';
const document = { Id: '1', Name: '林' };

it('lets an agent leave after he has changed the initial password, even after a reload', async () => {
  logInAs('1004', agentOf('21'));
  fakeApi({ 'HrApiUrl-Staff-Get': () => ({ IsConfirmInfo: false, IsModifyPassword: true }) });
  const navigateBack = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);
  render(ConfirmInformationPage);
  await expect.poll(() => navigateBack.mock.calls).toEqual([['']]);
});

async function openWith(staff: object, Credentials: object[] = [document]) {
  const dialogs = fakeDialogs();
  fakeApi({
    'HrApiUrl-Staff-Get': () => staff,
    'TmcApiHomeUrl-Credentials-List': () => ({ Credentials }),
    'HrApiUrl-Staff-ComfirmInfo': () => Object.assign(staff, { IsConfirmInfo: true }),
  });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl(OWN);
  const { component: page } = render(ConfirmInformationPage);
  await vi.waitUntil(() => !page['loading'].isLoading);
  return { dialogs, page, router };
}

it.each([
  ['still has the initial password', { IsConfirmInfo: true, IsModifyPassword: false }, [document], OWN],
  ['has not confirmed the document', { IsConfirmInfo: false, IsModifyPassword: true }, [document], OWN],
  ['has completed all steps', { IsConfirmInfo: true, IsModifyPassword: true }, [document], '/'],
  [
    'has no document',
    { IsConfirmInfo: true, IsModifyPassword: true },
    [],
    '/member-credential-management?fromConformCredentials=true&addNew=true',
  ],
])('opens the right page for a user who %s', async (_, staff, documents, url) => {
  const { router } = await openWith(staff, documents);
  await expect.poll(() => router.url).toBe(url);
});

it.each([
  [true, '/'],
  [false, OWN],
])(
  'leaves the page after the document is confirmed only if the password is changed: %s',
  async (IsModifyPassword, url) => {
    const { page, router } = await openWith({ IsConfirmInfo: false, IsModifyPassword });
    await runInZone(() => page['confirmCredentials']());
    expect(router.url).toBe(url);
  },
);

it('shows an error if the document cannot be confirmed', async () => {
  const { dialogs, page, router } = await openWith({ IsConfirmInfo: false, IsModifyPassword: true });
  fakeApi({ 'HrApiUrl-Staff-ComfirmInfo': () => refusal('系统繁忙') });
  await runInZone(() => page['confirmCredentials']());
  expect([dialogs.alerts, router.url]).toEqual([['确认证件失败'], OWN]);
});
