import { TestBed } from '@angular/core/testing';
import { ApiService } from '@app/core/api/api.service';
import { CancelledError } from '@app/core/async/cancelled-error';
import { IdentityService } from '@app/core/identity/identity.service';
import { StorageService } from '@app/core/storage/storage.service';
import { fakeApi, later, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { StaffService } from './staff.service';

const STAFF = 'HrApiUrl-Staff-Get';
const CREDENTIALS = 'TmcApiHomeUrl-Staff-Credentials';

describe('StaffService', () => {
  let service: StaffService;

  beforeEach(() => {
    fakeApi({ 'HrApiUrl-Workbench-Load': () => ({ 常用: [{ ImageUrl: 'a.png' }] }) });
    service = TestBed.inject(StaffService);
    logInAs();
  });

  it.each([
    ['Self', () => ({ BookType: 'Self' }), [true, false, false]],
    ['Secretary', () => ({ BookType: 'Secretary' }), [false, true, false]],
    ['All', () => ({ BookType: 'All' }), [false, false, true]],
    ['no book type', () => ({}), [false, false, true]],
    ['no record', networkFailure, [false, false, false]],
  ])('checks all three book types with one request: %s', async (_, staff, expected) => {
    const api = fakeApi({ [STAFF]: staff });
    const questions = [service.isSelfBookType(), service.isSecretaryBookType(), service.isAllBookType()];
    expect(await Promise.all(questions)).toEqual(expected);
    expect(api.sent(STAFF)).toHaveLength(1);
  });

  it('requests the missing staff record of an agent only once', async () => {
    logInAs('1004', { Numbers: { AgentId: '31', TmcId: '21' } });
    const api = fakeApi({ [STAFF]: () => null });
    for (let page = 0; page < 2; page++) expect(await service.isSelfBookType()).toBe(false);
    expect(api.sent(STAFF)).toHaveLength(1);
  });

  it('completes the staff record of a user who books for himself from his identity', async () => {
    fakeApi({ [STAFF]: () => ({ AccountId: '0', BookType: 'Self' }) });
    expect(await service.getStaff()).toMatchObject({ AccountId: '1001', Name: '林知远' });
  });

  it('drops the late staff record of the previous user', async () => {
    const former = later();
    fakeApi({ [STAFF]: () => former.promise });
    const stale = service.isSelfBookType().catch((reason) => reason);
    await settle();

    logInAs('1002');
    fakeApi({ [STAFF]: () => ({ BookType: 'Secretary' }) });
    const fresh = service.getBookType();
    former.resolve({ BookType: 'Self' });

    expect(await stale).toBeInstanceOf(CancelledError);
    expect(await fresh).toBe('Secretary');
  });

  it('caches the documents of each account separately', async () => {
    const api = fakeApi({ [CREDENTIALS]: ({ AccountId }: { AccountId: string }) => [{ Id: `of ${AccountId}` }] });
    await service.getStaffCredentials('1');
    expect(await service.getStaffCredentials('2')).toEqual([{ Id: 'of 2' }]);
    expect(await service.getStaffCredentials('1')).toEqual([{ Id: 'of 1' }]);
    expect(api.sent(CREDENTIALS)).toHaveLength(2);
  });

  it('applies to the inviting company with the data entered before and after the login', async () => {
    const api = fakeApi({ 'HrApiUrl-Invitation-Add': () => true });
    TestBed.inject(IdentityService).removeIdentity();
    service.setHrInvitationSource({ hrId: '11', name: '旧名', roleIds: '5' });
    logInAs();
    const chosen = { policy: { Id: '3' }, organization: { Id: '4', Code: 'D4' }, costCenter: { Id: '6' } };
    await service.invitationAdd({
      ...{ hrId: '99', name: '顾行舟', gender: '女', birthday: '1990-01-02T08:00:00' },
      ...chosen,
    });
    expect(api.sent('HrApiUrl-Invitation-Add')).toEqual([
      {
        ...{ HrId: '11', RoleId: '5', Name: '顾行舟', Gender: 'F', Birthday: '1990-01-02' },
        ...{ PolicyId: '3', OrganizationId: '4', CostCenterId: '6' },
      },
    ]);
  });

  it('stores the workbenches after each login without a loading screen', async () => {
    const isCovered: boolean[] = [];
    TestBed.inject(ApiService)
      .getLoading()
      .subscribe(({ isLoading }) => isCovered.push(isLoading));
    logInAs('1002');
    await expect
      .poll(() => TestBed.inject(StorageService).get('1002_workbenches_cache_key'))
      .toEqual({ 11: [{ Name: '常用', Value: [{ ImageUrl: 'a.png' }] }] });
    expect(isCovered).not.toContain(true);
  });
});
