import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { DepartmentLevelComponent } from '../../hr/department-level.component';
import { HrInvitationSearchPage } from './hr-invitation-search.page';

it.each([
  ['policy', 'HrApiUrl-Invitation-Policy', 'policy'],
  ['costcenter', 'HrApiUrl-Invitation-CostCenter', 'costCenter'],
  ['organization', 'HrApiUrl-Invitation-Organization', 'organization'],
] as const)('shows the %s list of the inviting company, and keeps the earlier choices', async (type, method, field) => {
  TestBed.overrideProvider(ActivatedRoute, { useValue: { snapshot: { queryParams: { type, hrId: '11' } } } });
  const api = fakeApi({ [method]: () => [{ Id: '5', Name: '华东' }] });
  const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  logInAs();
  const staffService = TestBed.inject(StaffService);
  staffService.hrInvitation = { name: '顾行舟', country: { Id: '1' } };
  const { element } = render(HrInvitationSearchPage);
  const row = await vi.waitUntil(() =>
    [...element.querySelectorAll<HTMLElement>('ion-item, button')].find((one) => one.textContent?.includes('华东')),
  );
  runInZone(() => row.click());
  expect(api.sent(method)).toMatchObject([{ HrId: '11' }]);
  expect(staffService.hrInvitation).toMatchObject({
    name: '顾行舟',
    country: { Id: '1' },
    [field]: { Id: '5', Name: '华东' },
  });
  expect(back).toHaveBeenCalledOnce();
});

it('goes down into a department and up again', async () => {
  const children: Record<string, object[]> = {
    0: [{ Id: 5, Name: '华东', Children: [{}] }],
    5: [{ Id: 6, Name: '研发' }],
  };
  const api = fakeApi({ 'HrApiUrl-Invitation-Organization': ({ ParentId }) => children[ParentId] });
  logInAs();
  const { element } = render(DepartmentLevelComponent, { hrId: '11' });
  const tap = async (name: string) => {
    const isNamed = ({ textContent }: Element) => textContent?.trim() === name;
    const button = await vi.waitUntil(() => [...element.querySelectorAll('button')].find(isNamed));
    runInZone(() => button.click());
  };
  for (const name of ['下级', '部门', '下级']) await tap(name);
  await expect.poll(() => element.textContent).toContain('研发');
  expect([...element.querySelectorAll('nav button')].map(({ textContent }) => textContent)).toEqual(['部门', '华东']);
  expect(api.sent('HrApiUrl-Invitation-Organization').map(({ ParentId }) => String(ParentId))).toEqual([
    '0',
    '5',
    '0',
    '5',
  ]);
});
