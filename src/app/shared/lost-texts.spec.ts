import { EnvironmentInjector, createEnvironmentInjector, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { LostTexts, tellTextsLost } from './lost-texts';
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
  ['to the same user', '1', [TOLD], () => type()],
  ['not to another user', '2', [], () => type()],
  ['not when nothing was typed', '1', [], () => openForm()],
  ['not when it was saved', '1', [], () => type().typed.follow()],
  ['not when it was given up', '1', [], () => type().close()],
])('tells once after a reload of typed texts that are gone, %s', async (_, user, expected, leave) => {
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

it('tells of them after a session that ran out, too', async () => {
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

it('leaves a question open that the page has asked as it came back', async () => {
  TestBed.tick();
  const answer = AppHelper.confirm('请重新选择去程航班');
  void tellTextsLost();
  await expect.element(page.getByText(/未能保留/)).toBeVisible();
  await page.getByRole('button', { name: '确定' }).click();
  expect(await answer).toBe(true);
});
