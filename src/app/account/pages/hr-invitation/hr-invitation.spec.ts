import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { HrInvitationPage } from './hr-invitation.page';

const ADD = 'HrApiUrl-Invitation-Add';
const LOG_IN_AGAIN = '如后台已通过申请，请重新登录';

it.each<[string, string, unknown, string[], boolean]>([
  ['no gender', 'number=E9', true, ['性别必填'], false],
  ['no staff number', 'gender=女', true, ['员工号必填'], false],
  ['a refusal', 'number=E9&gender=女', refusal('邀请已失效'), ['邀请已失效'], false],
  ['already sent before', 'number=E9&gender=女', refusal('已提交过', 'Exist'), [LOG_IN_AGAIN, '您已提交申请'], true],
  ['success', 'number=E9&gender=女', true, ['申请成功！', LOG_IN_AGAIN], true],
])('shows the result of an application: %s', async (_, query, answer, told, isDone) => {
  const { alerts, toasts } = fakeDialogs();
  const api = fakeApi({ [ADD]: () => answer });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl(`/hr-invitation?hrid=11&${query}`);
  vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue('1990-03-12');
  const { component: page } = render(HrInvitationPage);
  await page['onSelectBirthday']();
  await page['onAddInvitation']();
  expect([...alerts, ...toasts]).toEqual(told);
  expect(api.sent(ADD)).toMatchObject(toasts.length ? [] : [{ HrId: '11', Number: 'E9', Birthday: '1990-03-12' }]);
  expect(router.url === '/').toBe(isDone);
});
