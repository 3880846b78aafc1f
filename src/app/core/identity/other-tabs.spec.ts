import { TestBed } from '@angular/core/testing';
import { FakeMethod, envelope, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { agentOf, fakeDialogs, logInAs, logInInOtherTab } from '@testing/fakes';
import { CancelledError } from '../async/cancelled-error';
import { OtherTabs } from './other-tabs';

const GET = 'ApiHomeUrl-Identity-Get';
const passes = () => undefined;

it.each([
  ['tells the user that another person has logged in', '2', '21', 1],
  ['tells the user that the company has changed', '1', '22', 1],
  ['shows nothing if the user and the company are the same', '1', '21', 0],
])('when a hidden tab is shown again after a login in another tab, it %s', (_, id, company, count) => {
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

describe('the company check of an agent', () => {
  it.each<[string, FakeMethod, unknown]>([
    ['passes if the server has the same company', () => agentOf(21), undefined],
    ['passes if the response has no Status', () => envelope({ Data: agentOf(21) }), undefined],
    ['passes if the ticket has no company, because the server will refuse the order', () => agentOf('0'), undefined],
    ['passes if the session has expired', () => null, undefined],
    ['passes if the server responds with NoLogin', () => refusal('', 'NoLogin'), undefined],
    ['fails if the server has another company', () => agentOf(22), new CancelledError()],
    ['fails if the server cannot be reached', networkFailure, '网络错误'],
    ['fails if the server refuses the request', () => refusal('系统繁忙'), '系统繁忙'],
    ['fails if the response has no user', () => envelope({ Status: false, Message: '系统繁忙', Data: {} }), '系统繁忙'],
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
    expect(alerts).toHaveLength(expected instanceof CancelledError ? 1 : 0);
  });

  it('sends no request for a user who is not an agent', async () => {
    const api = fakeApi();
    logInAs();
    await TestBed.inject(OtherTabs).checkCompany();
    expect(api.calls).toEqual([]);
  });
});
