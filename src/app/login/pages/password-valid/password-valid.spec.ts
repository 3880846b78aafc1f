import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi } from '@testing/fake-api';
import { runInZone, render } from '@testing/render';
import { PasswordResetPage } from '../password-reset/password-reset.page';
import { PasswordValidPage } from './password-valid.page';

it('sends and checks the code by the selected method, and asks for a new password only after the right code', async () => {
  const [SEND, CHECK] = ['SendCode', 'Action'].map((name) => `ApiPasswordUrl-Home-${name}`);
  const api = fakeApi({ [SEND]: () => true, [CHECK]: ({ ValidateValue }) => ValidateValue === '1234' });
  const ValidTypes = JSON.stringify(['Mobile', 'Email'].map((Type) => ({ Type, Name: Type, Value: '***' })));
  const router = TestBed.inject(Router);
  await router.navigate(['password-valid'], { queryParams: { Name: 'lin', ValidTypes } });
  const { component: page } = render(PasswordValidPage);
  runInZone(() => page.choose('Email'));
  await expect.poll(() => router.url).toContain('ValidateType=Email');
  runInZone(() => page.sendCode());
  await expect.poll(() => api.sent(SEND)).toEqual([{ Name: 'lin', ValidateType: 'Email' }]);
  for (const code of ['4321', '1234']) {
    expect(router.url).toContain('/password-valid');
    page.code = code;
    await runInZone(() => page.verify());
  }
  expect(api.sent(CHECK).at(-1)).toMatchObject({ Name: 'lin', ValidateType: 'Email', ValidateValue: '1234' });
  await expect.poll(() => router.url).toBe('/password-reset?Name=lin');

  const { component: last } = render(PasswordResetPage);
  Object.assign(last, { password: 'secret', surePassword: 'sceret' });
  await runInZone(() => last.reset());
  const typed = { Name: 'lin', Password: 'secret', SurePassword: 'sceret', Action: 'Reset' };
  expect(api.sent(CHECK).at(-1)).toMatchObject(typed);
  await expect.poll(() => router.url).toBe('/login');
});
