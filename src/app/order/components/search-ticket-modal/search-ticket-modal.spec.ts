import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { runInZone } from '@testing/render';
import { SearchTicketModalComponent } from './search-ticket-modal.component';

it('searches the orders by all fields that the user has filled in', async () => {
  TestBed.tick();
  const condition = { vmFromDate: '2030-03-01', vmToDate: '2030-03-31' };
  const search = runInZone(() => TestBed.inject(Overlays).openModal(SearchTicketModalComponent, { condition }));
  const texts = { 旅客姓名: '林', 订单编号: '88', 出发城市: '北京', 到达城市: '上海' };
  for (const [hint, text] of Object.entries(texts)) await page.getByPlaceholder(hint).fill(text);
  await page.getByRole('button', { name: '搜索' }).click();
  expect(await search).toMatchObject({
    ...{ fromDate: '2030-03-01', toDate: '2030-03-31' },
    ...{ passengerName: '林', orderNumber: '88', fromCityName: '北京', toCityName: '上海' },
  });
});
