import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { IdentityEntity } from '@app/core/identity/identity.entity';
import { IdentityService } from '@app/core/identity/identity.service';
import { ShellPlugins } from '@app/core/shell';

export function logInAs(Id = '1001', more: IdentityEntity = {}): IdentityEntity {
  const identity = { Id, Name: '林知远', Ticket: `ticket-${Id}`, Numbers: { HrId: '11', TmcId: '21' }, ...more };
  TestBed.inject(IdentityService).setIdentity(identity);
  return identity;
}

/** An agent who has chosen this company. */
export const agentOf = (company: string | number): IdentityEntity => ({
  Id: '1004',
  Ticket: 'ticket-1004',
  Numbers: { HrId: '12', AgentId: '31', TmcId: company as string },
});

/** Stores what another tab would store after a login or a change of company. */
export function logInInOtherTab(Id = '1001', TmcId = '21'): void {
  AppHelper.setStorage('ticket', `newer-${Id}`);
  AppHelper.setStorage('ticket_user_key', `${Id}|${TmcId}`);
}

export const useEnglish = () => AppHelper.setStyle('en');

/** Records alerts, questions and toasts instead of showing them. Questions get the `answers` in turn, then yes. */
export function fakeDialogs(...answers: boolean[]) {
  const dialogs = { alerts: [] as string[], toasts: [] as string[], answers };
  const note = (list: string[], message: unknown) =>
    message instanceof CancelledError || list.push(AppHelper.getMsg(message));
  vi.spyOn(AppHelper, 'alert').mockImplementation(async (message, isConfirm) => {
    note(dialogs.alerts, message);
    return !!isConfirm && (answers.shift() ?? true);
  });
  vi.spyOn(AppHelper, 'confirm').mockImplementation((message) => AppHelper.alert(message, true));
  vi.spyOn(AppHelper, 'askYesOrNo').mockImplementation((message) => AppHelper.alert(message, true));
  vi.spyOn(AppHelper, 'toast').mockImplementation(async (message) => void note(dialogs.toasts, message));
  vi.spyOn(AppHelper, 'backgroundToast').mockImplementation((message) => AppHelper.toast(message));
  return dialogs;
}

/** Puts the test inside the native shell, with these plugins. */
export function fakeShell(plugins: { [Name in keyof ShellPlugins]?: Partial<ShellPlugins[Name]> } = {}): void {
  Object.entries({ cordova: {}, ...plugins }).forEach(([name, plugin]) => vi.stubGlobal(name, plugin));
  const listen = EventTarget.prototype.addEventListener.bind(document);
  vi.spyOn(document, 'addEventListener').mockImplementation((type, listener, options) => {
    listen(type, listener, options);
    if (type === 'deviceready') document.dispatchEvent(new Event(type));
  });
}

export function fakeUserAgent(userAgent: string): void {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(userAgent);
}
