import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page, userEvent } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { ForcedSteps } from './forced-steps';
import { PasswordResetPage } from './pages/password-reset/password-reset.page';

const BIND = 'ApiPasswordUrl-Mobile-Action';
const MODIFY = 'ApiPasswordUrl-Password-Modify';

const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
const type = (placeholder: string, text: string) =>
  page.getByPlaceholder(placeholder, { exact: true }).last().fill(text);
const modals = () => [...document.querySelectorAll('ion-modal')];

async function findsNoWayBack(): Promise<void> {
  await vi.waitFor(() => expect(modals()).toHaveLength(1));
  const [first] = modals();
  await press('返回');
  await vi.waitFor(() => expect(modals().map((modal) => modal === first)).toEqual([false]));
}

function start(...parameters: string[]): Promise<void> {
  logInAs();
  parameters.forEach((name) => AppHelper.setQueryParamers(name, 'true'));
  return runInZone(() => TestBed.inject(ForcedSteps).checkIfForceAction());
}

describe('ForcedSteps', () => {
  it('blocks the app until the user has bound a number and changed the password, and asks once for each', async () => {
    const dialogs = fakeDialogs();
    const api = fakeApi({
      [BIND]: ({ Mobile }) => Mobile === '139' || refusal(undefined, 'MobileEXIST'),
      [MODIFY]: () => null,
    });
    const runs = [start('IsForceBindMobile', 'IsForceModifyPassword'), start()];

    await type('手机号', '137');
    await findsNoWayBack();

    await type('短信验证码', '1');
    for (const mobile of ['138', '139']) {
      await type('手机号', mobile);
      await press('下一步');
    }
    await type('请输入新密码', 'typed too soon');
    await findsNoWayBack();
    await type('请输入新密码', 'secret');
    await expect.element(page.getByPlaceholder('请填写原密码')).not.toBeInTheDocument();
    for (const confirmation of ['other', 'secret']) {
      await type('请再次输入新密码', confirmation);
      await userEvent.keyboard('{Enter}');
    }
    await Promise.all(runs);
    await settle();

    expect(dialogs.alerts).toEqual(['该号码已经绑定了其他账号', '操作成功', '两次输入的密码不一致', '密码修改成功']);
    expect(api.sent(BIND)).toHaveLength(2);
    expect(api.sent(MODIFY)).toEqual([{ NewPassword: 'secret', SurePassword: 'secret' }]);
  });

  it('allows password recovery, and accepts it as the password change', async () => {
    const run = start('IsForceModifyPassword');
    await press('忘记密码？');
    await run;
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/password-check;Id=1001'));

    fakeApi({ 'ApiPasswordUrl-Home-Action': () => true });
    await render(PasswordResetPage).component.reset();
    await TestBed.inject(ForcedSteps).checkIfForceAction();
    expect(modals()).toEqual([]);
  });

  it('closes when the user is logged out', async () => {
    const run = start('IsForceBindMobile', 'IsForceModifyPassword');
    await type('手机号', '138');
    TestBed.inject(IdentityService).removeIdentity();
    await run;
    await vi.waitFor(() => expect(modals()).toEqual([]));

    await TestBed.inject(ForcedSteps).checkIfForceAction();
    expect(modals()).toEqual([]);
  });
});
