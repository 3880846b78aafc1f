import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { IdentityService } from '@app/core/identity/identity.service';
import { COMPANY_CHANGE, readSession } from '@app/core/storage/session-store';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs, logInInOtherTab } from '@testing/fakes';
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
  it('keeps the login and publishes the company name, even if the company record cannot be loaded', async () => {
    const Numbers = { AgentId: '31', TmcId: '22' };
    await choose({ Numbers });
    await settle();
    expect(identity()).toMatchObject({ Id: '1004', Ticket: 'ticket-1004', Numbers });
    expect(await firstValueFrom(TestBed.inject(TmcService).getSelectedCompanySource())).toBe('栖川设计');
  });

  it.each([
    [refusal('客户已停用'), '客户已停用'],
    [{ Numbers: {} }, '未能切换到该公司，请重试'],
  ])('rejects with the reason and changes nothing if it fails (%#)', async (answer, reason) => {
    await expect(choose(answer)).rejects.toBe(reason);
    expect(identity()?.Numbers).toEqual({ HrId: '12', AgentId: '31' });
    // Otherwise each page would lead him back to the list of companies.
    expect(readSession(COMPANY_CHANGE)).toBeNull();
  });

  it('does not replace the login of another user in another tab', async () => {
    fakeDialogs(false);
    const agent = agentWith(undefined);
    fakeApi({
      'TmcApiHomeUrl-Agent-SelectTmc': () => {
        logInInOtherTab('1002');
        return { Ticket: 'ticket-1004', Numbers: { TmcId: '22' } };
      },
    });
    await expect(choose(undefined, agent)).rejects.toBeInstanceOf(CancelledError);
    expect(AppHelper.getStorage('ticket')).toBe('newer-1002');
  });
});
