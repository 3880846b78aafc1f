import { TestBed } from '@angular/core/testing';
import { LogService } from '@app/core/log/log.service';
import { Overlays } from '@app/core/overlay/overlays';
import { StorageService } from '@app/core/storage/storage.service';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { RailwayAccount } from './railway-account';
import { railwaySmsLink, readRefusal } from './railway-sms';
import { Validate12306Component } from './validate12306/validate12306.component';

const [GET, BIND, VALIDATE, UNBIND] = ['GetBindAccountNumber', 'Bind', 'CodeValidate', 'Unbind'].map(
  (action) => `TmcApiBookUrl-Train-${action}`,
);
const verified = { Name: 'lin', Number: 'top-secret', IsIdentity: true };

describe('the SMS to the railway', () => {
  const sendFrom = (text: string) => `请您用手机尾号1002发送短信${text}至12306`;

  it.each([
    ['TrainCheckPassenger', '13800001002/999', sendFrom('999'), ['999', sendFrom('999')]],
    ['TrainCheckPassenger', '138****1002/', sendFrom('666'), ['666', sendFrom('666')]],
    ['TrainCheckPassenger', '请核验', '请核验', ['666', '']],
    [
      'MessageCodeValidate',
      '甲_发送短信666至12306或人脸核验_乙',
      '甲_发送短信666至12306或人脸核验_乙',
      ['666', '发送短信666至12306'],
    ],
    ['MessageCodeValidate', undefined, '验证码错误', undefined],
    ['PasswordValidate', '已校验', '已校验,请直接预订。', undefined],
    ['AccountValidate', '已锁定', '已锁定', undefined],
  ])('is read from the error code %s with the text "%s"', (code, text, told, step) => {
    const { message, sms } = readRefusal(code, text);
    expect([message, sms && [sms.SendSmsBody, sms.SmsTip]]).toEqual([told, step]);
  });

  it('has a link in which the text is escaped', () => {
    expect(railwaySmsLink('666', true)).toBe('sms:12306&body=666');
    expect(railwaySmsLink('9&to=1', false)).toBe('sms:12306?body=9%26to%3D1');
  });
});

describe('the binding screen', () => {
  it('keeps the account if the server refuses to sign it out', async () => {
    fakeApi({ [GET]: () => verified, [UNBIND]: () => refusal('请稍后再试') });
    const { alerts } = fakeDialogs();
    const onSignedOut = vi.fn();
    const { component } = render(Validate12306Component, { onSignedOut });
    await vi.waitFor(() => expect(component.name).toBe('lin'));
    await runInZone(() => component.onUnbind());
    expect([component.name, alerts, onSignedOut.mock.calls]).toEqual(['lin', ['请稍后再试'], []]);
  });

  it('binds once on a double tap, and uses the password only in the request', async () => {
    const api = fakeApi({ [GET]: () => verified, [BIND]: networkFailure, [VALIDATE]: () => refusal('验证码错误') });
    const { alerts } = fakeDialogs();
    const [log, store] = [
      vi.spyOn(TestBed.inject(LogService), 'addException'),
      vi.spyOn(TestBed.inject(StorageService), 'set'),
    ];
    const { component } = render(Validate12306Component);
    await vi.waitFor(() => expect(component.password).toBe('top-secret'));
    component.name = 'lin ';

    await runInZone(() => Promise.all([component.onBind(), component.onBind()]));
    await runInZone(() => component.codeValidateAndBind12306());

    expect(api.sent(BIND)).toEqual([{ name: 'lin', password: 'top-secret' }]);
    expect(alerts).toHaveLength(2);
    const traces = [alerts, log.mock.calls, store.mock.calls, { ...localStorage }, api.calls.map(({ url }) => url)];
    expect(JSON.stringify(traces)).not.toContain('top-secret');
  });

  it.each<[string, Partial<Validate12306Component>, KeyboardEventInit, number]>([
    ['logs in', {}, {}, 1],
    ['does nothing without the consent of the user', { isAgreement: false }, {}, 0],
    ['does nothing in the SMS step', { isNamePasswordValidateFail: true }, {}, 0],
    ['does nothing while it is held down', {}, { repeat: true }, 0],
  ])('the Enter key in the password %s', async (_, state, key, times) => {
    const api = fakeApi({ [GET]: () => verified, [BIND]: () => refusal('已锁定') });
    fakeDialogs();
    const { component, element } = render(Validate12306Component);
    await vi.waitFor(() => expect(component.password).toBe('top-secret'));
    Object.assign(component, state);
    const field = element.querySelector('[name=railwayPassword]');
    runInZone(() => field?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', ...key })));
    await settle();
    expect(api.sent(BIND)).toHaveLength(times);
  });
});

describe('RailwayAccount', () => {
  /** `act` simulates the user on the binding screen, and returns the result of the screen. */
  function setUp(isSelf: boolean, act: (screen: Partial<Validate12306Component>) => unknown, onServer?: unknown) {
    const api = fakeApi({ [GET]: () => onServer });
    vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(isSelf);
    const openModal = vi
      .spyOn(TestBed.inject(Overlays), 'openModal')
      .mockImplementation(async (_, inputs) => act(inputs ?? {}));
    return { api, openModal, ...fakeDialogs(), railway: TestBed.runInInjectionContext(() => new RailwayAccount()) };
  }

  it.each([
    [true, 0],
    [false, 1],
  ])('accepts a verified account, with a notice unless self-booking (%s)', async (isSelf, notices) => {
    const { railway, alerts, openModal } = setUp(isSelf, () => false, verified);
    expect([await railway.checkAndBind12306(), alerts.length, openModal.mock.calls]).toEqual([true, notices, []]);
  });

  it.each([
    ['13800001002', '138****1002'],
    ['lin', 'lin****'],
  ])('masks the name %s', (Name, shown) => {
    const { railway } = setUp(true, () => false);
    railway.hold({ ...verified, Name });
    expect(railway.maskedName).toBe(shown);
  });

  it.each([
    ['clears the account of a self-booker if the server no longer returns it', true, () => false, undefined],
    ['keeps the account of a secretary if the server does not return it', false, () => false, verified],
    [
      'clears the account of a secretary who signs out',
      false,
      async (inputs: Partial<Validate12306Component>) => {
        fakeApi({ [GET]: () => verified, [UNBIND]: () => ({}) });
        const { component, element } = render(Validate12306Component, inputs);
        const signOut = await vi.waitUntil(() => element.querySelector<HTMLElement>('[color="danger"]'));
        signOut.click();
        await vi.waitUntil(() => !component.bindAccountNumber);
        fakeApi({ [GET]: () => undefined });
      },
      undefined,
    ],
  ])('%s', async (_, isSelf, act, account) => {
    const { railway } = setUp(isSelf, act);
    railway.hold(verified);
    await railway.onValidate12306();
    await railway.reloadAccount12306Number();
    expect(railway.account).toEqual(account);
  });

  it('keeps the account unverified after a late answer, and clears it when another user logs in', async () => {
    const answer = later();
    const { railway } = setUp(true, () => ({ Name: 'new', Number: 'pw' }), answer.promise);
    expect(await railway.validate12306(false)).toBe(true);
    expect(railway.account).toEqual({ Name: 'new', Number: 'pw', IsIdentity: true });

    railway.markUnverified();
    answer.resolve(verified);
    await settle();
    expect(railway.account?.IsIdentity).toBe(false);

    logInAs('1002');
    expect(railway.account).toBeUndefined();
  });
});
