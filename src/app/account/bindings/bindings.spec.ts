import { TestBed } from '@angular/core/testing';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { DINGTALK_METHODS, WECHAT_METHODS } from './bound-list';
import { MessagingBinding, MessagingPlatform, concatParams } from './messaging-binding';

const wechat: MessagingPlatform = {
  path: 'account-wechat',
  methods: WECHAT_METHODS,
  codePage: '/home/GetWechatCode',
  codeNames: ['wechatcode'],
};
const dingtalk = { ...wechat, path: 'account-dingtalk', methods: DINGTALK_METHODS };

const bindingOf = (platform: MessagingPlatform) => TestBed.runInInjectionContext(() => new MessagingBinding(platform));

describe('a code in the start link', () => {
  beforeEach(() => void logInAs('1001'));

  it.each<[string, number, () => unknown]>([
    ['the user has just requested it', 1, () => bindingOf(wechat).storeCodeRequest()],
    ['nobody has requested it', 0, () => undefined],
    ['the user has requested it from the other platform', 0, () => bindingOf(dingtalk).storeCodeRequest()],
    ['another user has requested it', 0, () => [bindingOf(wechat).storeCodeRequest(), logInAs('1002')]],
    [
      'the stored request is already used',
      0,
      () => [bindingOf(wechat).storeCodeRequest(), bindingOf(wechat).takeCodeRequest()],
    ],
    [
      'the user requested it long ago',
      0,
      () => [bindingOf(wechat).storeCodeRequest(), vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 6 * 60_000)],
    ],
  ])('when %s, is bound %i times without confirmation', async (_, count, before) => {
    const api = fakeApi({ [WECHAT_METHODS.bind]: () => true });
    fakeDialogs(false);
    before();
    await bindingOf(wechat).bindReturnedCode({ Code: 'c' });
    expect(api.sent(WECHAT_METHODS.bind)).toHaveLength(count);
  });

  it('is not bound if another user logs in while the dialog is open', async () => {
    const api = fakeApi({ [WECHAT_METHODS.bind]: () => true });
    vi.spyOn(AppHelper, 'confirm').mockImplementation(async () => !!logInAs('1002'));
    await bindingOf(wechat).bindReturnedCode({ Code: 'c' });
    expect(api.sent(WECHAT_METHODS.bind)).toEqual([]);
  });
});

it.each<[string, FakeMethod, string[], number]>([
  ['accepted', () => true, [], 1],
  ['refused', () => refusal('该微信已绑定其他账号'), ['该微信已绑定其他账号'], 0],
  ['no response', networkFailure, ['网络错误'], 0],
])('shows the result of a binding: %s', async (_, answer, told, lists) => {
  const dialogs = fakeDialogs();
  const api = fakeApi({ [WECHAT_METHODS.bind]: answer, [WECHAT_METHODS.list]: () => [] });
  logInAs();
  await bindingOf(wechat).bindCode({ Code: 'c' });
  await expect.poll(() => api.sent(WECHAT_METHODS.list)).toHaveLength(lists);
  expect(dialogs.alerts).toEqual(told);
});

describe('the address of the code page', () => {
  it('contains the encoded start parameters, but no old code and no removed parameter', () => {
    const parameters = { ticket: 't', title: 'a&b#c', WechatCode: 'old', islogin: 'true', PATH: 'x', gone: 'x' };
    Object.entries(parameters).forEach(([name, value]) => AppHelper.setQueryParamers(name, value));
    AppHelper.removeQueryParamers('gone');
    const query = new URL(concatParams(wechat), location.href).searchParams;
    expect([...query.keys()]).toEqual(['domain', 'ticket', 'path', 'title']);
    expect([query.get('path'), query.get('title')]).toEqual(['account-wechat', 'a&b#c']);
  });
});

describe('removing a binding', () => {
  it.each<[string, FakeMethod, number]>([
    ['accepts', () => true, 0],
    ['refuses without a message', () => refusal(), 1],
    ['cannot be reached', networkFailure, 1],
  ])('sends one request for a double tap, and shows the right result when the server %s', async (_, remove, kept) => {
    const api = fakeApi({ [WECHAT_METHODS.list]: () => [{ Id: '7' }], [WECHAT_METHODS.remove]: remove });
    const dialogs = fakeDialogs();
    logInAs();
    const binding = bindingOf(wechat);
    await binding.list.refresh();
    const [row] = binding.list.items;
    await Promise.all([binding.delete(row), binding.delete(row)]);
    expect(api.sent(WECHAT_METHODS.remove)).toEqual([{ Id: '7' }]);
    expect([binding.list.items.length, dialogs.alerts.length]).toEqual([kept, kept]);
  });
});
