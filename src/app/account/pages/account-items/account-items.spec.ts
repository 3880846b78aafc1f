import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Overlays } from '@app/core/overlay/overlays';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { AccountItemsPage } from './account-items.page';

const [BALANCE, ITEMS] = ['ApiAccountUrl-Home-GetBalance', 'ApiAccountUrl-Home-GetItems'];

it('lists all transactions of an account, month by month', async () => {
  const Datas = Array.from({ length: 20 }, (_, index) => ({ Name: `第${index}笔`, Amount: 1 }));
  const end = { LastId: '20', LastTime: '2027-01-02' };
  const last = { Datas: [{ Name: '最早一笔', Amount: 1 }], LastId: '21', LastTime: '2027-01-01' };
  const api = fakeApi({
    [BALANCE]: ({ Type }) => (Type === 'Bonus' ? 250 : 0),
    [ITEMS]: ({ LastId }) => (LastId ? last : { Datas, ...end }),
  });
  logInAs();
  await TestBed.inject(Router).navigateByUrl('/account-items?type=Bonus');
  const { component: page, element } = render(AccountItemsPage);
  await expect.poll(() => element.textContent).toContain('第19笔');
  expect(element.textContent).toContain('250');
  await runInZone(() => page.list.loadMore());
  await expect.poll(() => element.textContent).toContain('最早一笔');

  const thisMonth = `${page.month}-01`;
  vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue('2026-03-01');
  await runInZone(() => page.onSelectMonth());
  const start = { LastId: '', LastTime: '', Type: 'Bonus' };
  expect(api.sent(ITEMS)).toEqual([
    { ...start, Date: thisMonth },
    { ...start, ...end, Date: thisMonth },
    { ...start, Date: '2026-03-01' },
  ]);
});
