import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi, refusal } from '@testing/fake-api';
import { AccountService } from './account.service';

const BALANCE = 'ApiAccountUrl-Home-GetBalance';
const ITEMS = 'ApiAccountUrl-Home-GetItems';

describe('AccountService', () => {
  it('sends the account type only if there is one, and rejects if the server refuses the balance', async () => {
    const api = fakeApi({ [BALANCE]: ({ Type }) => (Type ? refusal('账户未开通') : 0) });
    const service = TestBed.inject(AccountService);
    expect(await service.getBalance()).toBe(0);
    await expect(service.getBalance('Bonus')).rejects.toBe('账户未开通');
    expect(api.sent(BALANCE)).toEqual([{}, { Type: 'Bonus' }]);
  });

  it('returns a refused page of items to the caller', async () => {
    const api = fakeApi({ [ITEMS]: () => refusal('系统繁忙') });
    const query = { LastId: '', LastTime: '', Date: '2026-03-01', Type: 'Bonus' };
    const answer = await firstValueFrom(TestBed.inject(AccountService).getItems(query));
    expect(answer).toMatchObject({ Status: false, Message: '系统繁忙' });
    expect(api.sent(ITEMS)).toEqual([query]);
  });
});
