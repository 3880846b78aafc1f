import { fakeApi, later } from '@testing/fake-api';
import { fakeShell, logInAs } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { WECHAT_METHODS } from '../../bindings/bound-list';
import { AccountWechatPage } from './account-wechat.page';

it('allows a second request after a return from WeChat without a code, and ignores the first code', async () => {
  const api = fakeApi({ [WECHAT_METHODS.list]: () => [], [WECHAT_METHODS.bind]: () => true });
  const codes = [later<string>(), later<string>()];
  const getCode = vi.fn((): Promise<string> => codes[getCode.mock.calls.length - 1].promise);
  fakeShell({ wechat: { isWXAppInstalled: async () => true, getCode } });
  logInAs();
  const { element } = render(AccountWechatPage);
  const button = await vi.waitUntil(() => element.querySelector<HTMLElement>('.buttons ion-button'));

  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  button.click();
  await settle();
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(6000);
  button.click();
  await settle();
  codes[0].resolve('late');
  codes[1].resolve('new');
  await vi.waitFor(() => expect(api.sent(WECHAT_METHODS.bind)).toEqual([{ Code: 'new', SdkType: 'App' }]));
});
