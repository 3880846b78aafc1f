import { FakeMethod, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { AccountMobileEnPage } from './account-mobile-en.page';

const ACTION = 'ApiPasswordUrl-Mobile-Action';
const unchanged = { form: { address: '138', Code: '42' }, isFinish: false, isModiy: false };

describe('a binding step', () => {
  it.each<[string, FakeMethod, object, unknown[], boolean]>([
    [
      'has a next step',
      () => ({ Action: 'BIND', Mobile: '138', IsActiveMobile: true }),
      { form: { address: '', Code: '' }, isFinish: true, isModiy: true },
      [],
      false,
    ],
    ['is the last', () => ({ Action: 'FINISH' }), {}, ['完成手机绑定'], true],
    ['gets an empty response', () => null, unchanged, [], false],
    ['is refused', () => refusal('验证码错误'), unchanged, ['验证码错误'], false],
    ['is refused without a message', () => refusal(), unchanged, ['绑定错误'], false],
    ['gets no response', networkFailure, unchanged, [expect.stringContaining('可能已经成功')], false],
  ])(
    'that %s is sent once on a double tap, with the action that the server has named',
    async (_, answer, state, alerts, isDone) => {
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
      await runInZone(() => Promise.all([page.sendAction(), page.sendAction()]));
      expect(api.sent(ACTION)).toEqual([{ Mobile: '138', Code: '42', Action: 'cHeck' }]);
      expect({ form: page.form, isFinish: page.isFinish, isModiy: page.isModiy }).toMatchObject(state);
      expect(dialogs.alerts).toEqual(alerts);
      expect(back).toHaveBeenCalledTimes(Number(isDone));
      expect(!AppHelper.getQueryParamers()['IsForceBindMobile']).toBe(isDone);
    },
  );
});

it.each([
  ['does not replace the one that the user is typing', false, '139'],
  ['replaces the typed one if it must be confirmed first', true, '138'],
])('a stored address that loads late %s', async (_, IsActiveMobile, shown) => {
  const record = later();
  fakeApi({ 'ApiPasswordUrl-Mobile-Load': () => record.promise });
  logInAs();
  const { component: page } = render(AccountMobileEnPage);
  page.form.address = '139';
  record.resolve({ Action: 'bind?', Mobile: '138', IsActiveMobile });
  await expect.poll(() => page['action']).toBe('bind?');
  expect(page.form.address).toBe(shown);
});
