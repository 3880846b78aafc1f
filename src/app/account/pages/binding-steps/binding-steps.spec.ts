import { FakeMethod, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { inApp, render } from '@testing/render';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { AccountMobileEnPage } from './account-mobile-en.page';

const ACTION = 'ApiPasswordUrl-Mobile-Action';
const unchanged = { form: { address: '138', Code: '42' }, isFinish: false, isModiy: false };

describe('a step of a binding', () => {
  it.each<[string, FakeMethod, object, unknown[], boolean]>([
    [
      'leads on',
      () => ({ Action: 'BIND', Mobile: '138', IsActiveMobile: true }),
      { form: { address: '', Code: '' }, isFinish: true, isModiy: true },
      [],
      false,
    ],
    ['is the last', () => ({ Action: 'FINISH' }), {}, ['完成手机绑定'], true],
    ['is answered with nothing', () => null, unchanged, [], false],
    ['is refused', () => refusal('验证码错误'), unchanged, ['验证码错误'], false],
    ['is refused without a word', () => refusal(), unchanged, ['绑定错误'], false],
    ['gets no answer', networkFailure, unchanged, [expect.stringContaining('可能已经成功')], false],
  ])('that %s is sent once for two taps, under the name the server gave', async (_, answer, state, alerts, isDone) => {
    const api = fakeApi({
      'ApiPasswordUrl-Mobile-Load': () => ({ Action: 'cHeck', Mobile: '138', IsActiveMobile: true }),
      [ACTION]: answer,
    });
    const dialogs = fakeDialogs();
    const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
    logInAs();
    AppHelper.setQueryParamers('IsForceBindMobile', 'true');
    const { component: page } = render(AccountMobileEnPage);
    await expect.poll(() => page.form.address).toBe('138');

    page.form.Code = '42';
    await inApp(() => Promise.all([page.sendAction(), page.sendAction()]));
    expect(api.sent(ACTION)).toEqual([{ Mobile: '138', Code: '42', Action: 'cHeck' }]);
    expect({ form: page.form, isFinish: page.isFinish, isModiy: page.isModiy }).toMatchObject(state);
    expect(dialogs.alerts).toEqual(alerts);
    expect(back).toHaveBeenCalledTimes(Number(isDone));
    expect(!AppHelper.getQueryParamers()['IsForceBindMobile']).toBe(isDone);
  });
});

it.each([
  ['leaves the one alone that is being typed', false, '139'],
  ['takes its place if it has to be confirmed first', true, '138'],
])('an address on record that comes late %s', async (_, IsActiveMobile, shown) => {
  const record = later();
  fakeApi({ 'ApiPasswordUrl-Mobile-Load': () => record.promise });
  logInAs();
  const { component: page } = render(AccountMobileEnPage);
  page.form.address = '139';
  record.resolve({ Action: 'bind?', Mobile: '138', IsActiveMobile });
  await expect.poll(() => page['action']).toBe('bind?');
  expect(page.form.address).toBe(shown);
});
