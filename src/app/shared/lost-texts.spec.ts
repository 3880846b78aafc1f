import { EnvironmentInjector, createEnvironmentInjector, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { LostTexts } from './lost-texts';
import { UnsavedChanges } from './unsaved-changes';

function openForm() {
  const record = { name: '' };
  const typed = new UnsavedChanges();
  typed.follow(record);
  const injector = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  injector.runInContext(() => inject(LostTexts).watch(typed));
  return { record, typed, close: () => injector.destroy() };
}

function reload(): void {
  window.dispatchEvent(new Event('pagehide'));
  TestBed.resetTestingModule();
}

function type() {
  const form = openForm();
  form.record.name = '顾南星';
  // On blur, the app already stores that something was typed.
  window.dispatchEvent(new Event('blur'));
  return form;
}

const TOLD = expect.stringContaining('未能保留');

it.each([
  ['tells the same user once that typed text was lost', '1', [TOLD], () => type()],
  ['tells another user nothing', '2', [], () => type()],
  ['shows nothing if nothing was typed', '1', [], () => openForm()],
  ['shows nothing if the text was saved', '1', [], () => type().typed.follow()],
  ['shows nothing if the form was closed', '1', [], () => type().close()],
])('after a reload, %s', async (_, user, expected, leave) => {
  vi.useFakeTimers();
  const { toasts } = fakeDialogs();
  logInAs('1');
  leave();
  reload();
  TestBed.inject(LostTexts);
  logInAs(user);
  expect(toasts).toEqual(expected);
  // A second message may only follow after the reading time of the first.
  await vi.runAllTimersAsync();
  reload();
  logInAs(user);
  TestBed.inject(LostTexts);
  expect(toasts).toEqual(expected);
});

it('tells the user that typed text was lost after his session expired', async () => {
  vi.useFakeTimers();
  const { toasts } = fakeDialogs();
  logInAs('1');
  const form = type();
  TestBed.inject(IdentityService).removeIdentity();
  form.close();
  logInAs('1');
  expect(toasts).toEqual([TOLD]);
  await vi.runAllTimersAsync();
});

it('does not close a dialog that the page shows at the same time', async () => {
  TestBed.tick();
  const answer = AppHelper.confirm('请重新选择去程航班');
  void TestBed.inject(LostTexts).tell();
  await expect.element(page.getByText(/未能保留/)).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  expect(await answer).toBe(true);
});
