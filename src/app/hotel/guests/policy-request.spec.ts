import { TestBed } from '@angular/core/testing';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { HotelPassengerBookInfo } from '../hotel.models';
import { policyOf, verdictOn } from '../rules/plan-policy';
import { injectPolicyRequest } from './policy-request';

const POLICY = 'TmcApiHotelUrl-Home-Policy';
const hotel = { Id: '7' };
const plans = ['a', 'b'].map((RoomPlanUniqueId) => ({ Id: '0', VariablesJsonObj: { RoomPlanUniqueId } }));

function askFor(guests: HotelPassengerBookInfo[]) {
  logInAs();
  const refused = ['a', 'b'].map((UniqueIdId) => ({ UniqueIdId, IsAllowBook: false }));
  const api = fakeApi({ [POLICY]: () => [{ PassengerKey: 'bound', HotelPolicies: refused }] });
  const ask = TestBed.runInInjectionContext(() => injectPolicyRequest(POLICY));
  return { api, answer: ask({ plans, hotel, guests, CityCode: '1101' }) };
}

describe('the policy request of hotels', () => {
  it('allows any room for external guests and staff without a policy, but not for guests without a verdict', async () => {
    const { api, answer } = askFor([
      { passenger: { AccountId: 'bound', Policy: {} } },
      { passenger: { AccountId: 'unjudged', Policy: {} } },
      { passenger: { AccountId: 'without policy' } },
      { passenger: { AccountId: 'outside', Policy: {} }, isNotWhitelist: true },
    ]);
    const policies = await answer;
    const mayHave = (id: string) => plans.map((plan) => verdictOn(plan, policyOf(policies, id))?.IsAllowBook);
    expect(['bound', 'unjudged', 'without policy', 'outside'].map(mayHave)).toEqual([
      [false, false],
      [undefined, undefined],
      [true, true],
      [true, true],
    ]);
    expect(api.sent(POLICY)).toMatchObject([{ Passengers: 'bound,unjudged,without policy', CityCode: '1101' }]);
  });

  it('is not sent when no guest has a policy', async () => {
    const { api, answer } = askFor([{ passenger: { AccountId: 'outside' }, isNotWhitelist: true }]);
    expect(await answer).toMatchObject([{ PassengerKey: 'outside' }]);
    expect(api.sent(POLICY)).toEqual([]);
  });
});
