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

describe('a code that comes with the start link', () => {
  beforeEach(() => void logInAs('1001'));

  it.each<[string, number, () => unknown]>([
    ['the user has just asked for it', 1, () => bindingOf(wechat).leaveMark()],
    ['nobody asked for it', 0, () => undefined],
    ['he asked the other platform', 0, () => bindingOf(dingtalk).leaveMark()],
    ['another user asked', 0, () => [bindingOf(wechat).leaveMark(), logInAs('1002')]],
    ['the mark is used up', 0, () => [bindingOf(wechat).leaveMark(), bindingOf(wechat).takeMark()]],
    [
      'he asked long ago',
      0,
      () => [bindingOf(wechat).leaveMark(), vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 6 * 60_000)],
    ],
  ])('when %s, is bound %i times without a yes', async (_, count, before) => {
    const api = fakeApi({ [WECHAT_METHODS.bind]: () => true });
    fakeDialogs(false);
    before();
    await bindingOf(wechat).bindReturnedCode({ Code: 'c' });
    expect(api.sent(WECHAT_METHODS.bind)).toHaveLength(count);
  });

  it('is not bound to whoever has logged in while the question stood', async () => {
    const api = fakeApi({ [WECHAT_METHODS.bind]: () => true });
    vi.spyOn(AppHelper, 'confirm').mockImplementation(async () => !!logInAs('1002'));
    await bindingOf(wechat).bindReturnedCode({ Code: 'c' });
    expect(api.sent(WECHAT_METHODS.bind)).toEqual([]);
  });
});

it.each<[string, FakeMethod, string[], number]>([
  ['bound', () => true, [], 1],
  ['refused', () => refusal('该微信已绑定其他账号'), ['该微信已绑定其他账号'], 0],
  ['not answered', networkFailure, ['网络错误'], 0],
])('an account that is %s is told as such', async (_, answer, told, lists) => {
  const dialogs = fakeDialogs();
  const api = fakeApi({ [WECHAT_METHODS.bind]: answer, [WECHAT_METHODS.list]: () => [] });
  logInAs();
  await bindingOf(wechat).bindCode({ Code: 'c' });
  await expect.poll(() => api.sent(WECHAT_METHODS.list)).toHaveLength(lists);
  expect(dialogs.alerts).toEqual(told);
});

describe('the address of the code page', () => {
  it('carries the start parameters whole, but no old code and nothing cleared', () => {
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
    ['agrees', () => true, 0],
    ['refuses without a word', () => refusal(), 1],
    ['cannot be reached', networkFailure, 1],
  ])('asks once, and tells the truth when the server %s', async (_, remove, kept) => {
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
