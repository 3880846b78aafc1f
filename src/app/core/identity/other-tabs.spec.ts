import { TestBed } from '@angular/core/testing';
import { FakeMethod, envelope, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { agentOf, fakeDialogs, logInAs, logInInOtherTab } from '@testing/fakes';
import { DroppedAnswer } from '../async/dropped-answer';
import { OtherTabs } from './other-tabs';

const GET = 'ApiHomeUrl-Identity-Get';
const passes = () => undefined;

it.each([
  ['another person', '2', '21', 1],
  ['the same one for another company', '1', '22', 1],
  ['nobody else', '1', '21', 0],
])('a window tells, as soon as it is shown, of a login of %s in another', (_, id, company, count) => {
  const { alerts } = fakeDialogs(false);
  logInAs('1');
  TestBed.inject(OtherTabs);
  const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
  logInInOtherTab(id, company);
  window.dispatchEvent(new Event('storage'));
  expect(alerts).toEqual([]);
  isHidden.mockReturnValue(false);
  document.dispatchEvent(new Event('visibilitychange'));
  expect(alerts).toHaveLength(count);
});

describe('what binds a company', () => {
  it.each<[string, FakeMethod, unknown]>([
    ['leaves while the server works for the same one', () => agentOf(21), undefined],
    ['leaves when the answer has no Status', () => envelope({ Data: agentOf(21) }), undefined],
    ['leaves for the server to refuse when his ticket has no company', () => agentOf('0'), undefined],
    ['leaves to meet the end of a session', () => null, undefined],
    ['leaves to meet a session that is refused', () => refusal('', 'NoLogin'), undefined],
    ['stays when the server works for another', () => agentOf(22), new DroppedAnswer()],
    ['stays when the server cannot be reached', networkFailure, '网络错误'],
    ['stays when the server does not say', () => refusal('系统繁忙'), '系统繁忙'],
    ['stays when it names nobody', () => envelope({ Status: false, Message: '系统繁忙', Data: {} }), '系统繁忙'],
  ])('%s', async (_, holder, expected) => {
    const { alerts } = fakeDialogs(false);
    const api = fakeApi({ [GET]: holder });
    const { Ticket } = logInAs('1004', agentOf('21'));
    expect(
      await TestBed.inject(OtherTabs)
        .checkCompany()
        .then(passes, (reason) => reason),
    ).toEqual(expected);
    expect(api.sent(GET)).toEqual([{ Ticket }]);
    expect(alerts).toHaveLength(expected instanceof DroppedAnswer ? 1 : 0);
  });

  it('costs an ordinary traveller no request', async () => {
    const api = fakeApi();
    logInAs();
    await TestBed.inject(OtherTabs).checkCompany();
    expect(api.calls).toEqual([]);
  });
});
