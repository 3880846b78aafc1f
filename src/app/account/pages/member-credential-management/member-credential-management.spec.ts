import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { CredentialsComponent } from '@app/tmc/components/credentials/credentials.component';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { CredentialHandOver } from '../../credentials/credential-hand-over';
import { MemberCredentialManagementPage } from './member-credential-management.page';

const back = () => vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();

it.each([
  ['opens the home page for a new staff member', '&fromConformCredentials=true', '/', 0],
  ['goes back to the list for other users', '', '/member-credential-management?addNew=true', 1],
])('after a document is added, %s', async (_, query, url, steps) => {
  const step = back();
  vi.spyOn(CredentialsComponent.prototype, 'saveAdd').mockResolvedValue(true);
  const api = fakeApi({ 'TmcApiHomeUrl-Credentials-Add': () => '9' });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl(`/member-credential-management?addNew=true${query}`);
  const { component: page } = render(MemberCredentialManagementPage);
  await runInZone(() => page.onSave(Object.assign(page.modifyCredential ?? {}, { Number: 'E1234' })));
  expect(api.sent('TmcApiHomeUrl-Credentials-Add')).toMatchObject([{ Number: 'E1234' }]);
  expect([router.url, step.mock.calls.length]).toEqual([url, steps]);
});

it("keeps a refused change in the form, stays open after a refused deletion, and shows the server's message", async () => {
  const step = back();
  const dialogs = fakeDialogs();
  vi.spyOn(CredentialsComponent.prototype, 'saveModify').mockResolvedValue(true);
  fakeApi({
    'TmcApiHomeUrl-Credentials-Modify': () => refusal('证件号码有误'),
    'TmcApiHomeUrl-Credentials-Remove': () => refusal('订单使用中'),
  });
  logInAs();
  const stored = { Id: '1', Number: 'E1', HideNumber: 'E*' };
  TestBed.inject(CredentialHandOver).give(stored);
  const { component: page } = render(MemberCredentialManagementPage);
  runInZone(() => page.onEdit(stored));
  await settle();
  await runInZone(() => page.onSave(Object.assign(page.modifyCredential ?? {}, { Number: 'E2' })));
  expect([page.modifyCredential?.Number, page.stored?.Number]).toEqual(['E2', 'E1']);
  await runInZone(() => page.onRemove(stored));
  expect(dialogs.alerts).toEqual(['证件号码有误', expect.any(String), '订单使用中']);
  expect(step).not.toHaveBeenCalled();

  fakeApi({ 'TmcApiHomeUrl-Credentials-Modify': () => ({ Message: '请重新核验 12306' }) });
  runInZone(() => page.onEdit(stored));
  await settle();
  await runInZone(() => page.onSave(Object.assign(page.modifyCredential ?? {}, { Number: 'E2' })));
  expect([dialogs.alerts.at(-1), page.stored?.Number]).toEqual(['请重新核验 12306', 'E2']);
});
