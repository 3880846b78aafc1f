import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { DroppedAnswer } from '@app/core/async/dropped-answer';
import { IdentityService } from '@app/core/identity/identity.service';
import { OtherTabs } from '@app/core/identity/other-tabs';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { AgentService } from './agent.service';

function agentWith(answer: unknown) {
  logInAs('1004', { Numbers: { HrId: '12', AgentId: '31' } });
  fakeApi({ 'TmcApiHomeUrl-Agent-SelectTmc': () => answer });
  return TestBed.inject(AgentService);
}

const choose = (answer: unknown, agent = agentWith(answer)) => agent.onSelect({ Id: '22', Name: '栖川设计' });

const identity = () => TestBed.inject(IdentityService).getIdentity();

describe('choosing a company', () => {
  it('keeps the login and publishes the name, even when the company record cannot be had', async () => {
    const Numbers = { AgentId: '31', TmcId: '22' };
    await choose({ Numbers });
    await settle();
    expect(identity()).toMatchObject({ Id: '1004', Ticket: 'ticket-1004', Numbers });
    expect(await firstValueFrom(TestBed.inject(TmcService).getSelectedCompanySource())).toBe('栖川设计');
  });

  it.each([
    [refusal('客户已停用'), '客户已停用'],
    [{ Numbers: {} }, '未能切换到该公司，请重试'],
  ])('gives the reason and changes nothing when it fails (%#)', async (answer, reason) => {
    await expect(choose(answer)).rejects.toBe(reason);
    expect(identity()?.Numbers).toEqual({ HrId: '12', AgentId: '31' });
  });

  it('lets another tab send nothing while it is open, and goes on there when it was refused', async () => {
    const answer = later();
    const dialogs = fakeDialogs(false);
    const agent = agentWith(answer.promise);
    // A tab notes its own company when it opens.
    const otherTab = TestBed.runInInjectionContext(() => new OtherTabs());
    const changed = choose(answer.promise, agent).catch(() => undefined);
    dispatchEvent(new Event('storage'));
    expect(dialogs.alerts).toEqual([]);
    expect(() => otherTab.stopIfLeftBehind()).toThrow();
    answer.resolve(refusal('客户已停用'));
    await changed;
    expect(() => otherTab.stopIfLeftBehind()).not.toThrow();
  });

  it('has succeeded when the answer alone was lost', async () => {
    const agent = agentWith(networkFailure());
    fakeApi({ 'ApiHomeUrl-Identity-Get': () => ({ Id: '1004', Ticket: 'ticket-1004', Numbers: { TmcId: 22 } }) });
    await choose(undefined, agent);
    expect(await firstValueFrom(TestBed.inject(TmcService).getSelectedCompanySource())).toBe('栖川设计');
  });

  describe('without an answer, nor one to the look-up that follows', () => {
    const Numbers = { AgentId: '31', TmcId: '22' };

    async function agentInDoubt() {
      const look = vi.fn().mockImplementationOnce(networkFailure);
      look.mockResolvedValue({ Id: '1004', Ticket: 'ticket-1004', Numbers });
      const api = fakeApi({ 'ApiHomeUrl-Identity-Get': look });
      const agent = agentWith(networkFailure());
      await expect(choose(undefined, agent)).rejects.toBe('网络错误');
      expect(identity()?.Numbers).toMatchObject({ HrId: '12' });
      return { agent, api };
    }

    it('works for the company that the server has switched to, and asks before anything else', async () => {
      const { agent, api } = await agentInDoubt();
      const { alerts } = fakeDialogs();
      await expect(agent.queryTmc('', 0)).rejects.toBeInstanceOf(DroppedAnswer);
      expect(alerts).toEqual([expect.stringContaining('公司已生效')]);
      expect(identity()?.Numbers).toEqual(Numbers);
      expect(api.sent('TmcApiHomeUrl-Agent-QueryTmc')).toEqual([]);
    });

    it('does so too when the next change is refused', async () => {
      const { agent } = await agentInDoubt();
      fakeApi({ 'TmcApiHomeUrl-Agent-SelectTmc': () => refusal('客户已停用') });
      await expect(choose(undefined, agent)).rejects.toBe('客户已停用');
      expect(identity()?.Numbers).toEqual(Numbers);
    });

    it('leaves the login to a colleague who has come in another tab', async () => {
      const { agent } = await agentInDoubt();
      fakeDialogs(false);
      AppHelper.setStorage('ticket_user_key', '1002|21');
      AppHelper.setTicket('ticket-1002');
      await expect(agent.queryTmc('', 0)).rejects.toBeInstanceOf(DroppedAnswer);
      expect(AppHelper.getTicket()).toBe('ticket-1002');
    });
  });
});
