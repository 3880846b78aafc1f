import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { PageHistory } from '@app/core/routing/page-history';
import { ProductItemType } from '@app/order/models/product-tabs';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { BegunChange } from './begun-change';
import { BookingReset } from './booking-reset';

const begin = () => TestBed.inject(BegunChange).begin(ProductItemType.train);
const open = async (url: string) => String(await TestBed.inject(BegunChange).mayOpen(url));

function reload(): void {
  window.dispatchEvent(new Event('pagehide'));
  TestBed.resetTestingModule();
}

it.each([
  ['a reload', reload],
  ['an expired session', () => TestBed.inject(IdentityService).removeIdentity()],
])('%s during a ticket change leads to the orders, and the next page opens', async (_, interrupt) => {
  logInAs();
  begin();
  expect(await open('/train-list')).toBe('true');
  interrupt();
  const { alerts } = fakeDialogs();
  expect(await open('/login')).toBe('true');
  logInAs();
  expect([await open('/tabs/tmc-home'), alerts]).toEqual(['true', []]);
  expect([await open('/train-list'), alerts]).toEqual(['/order-list?tabId=2', [expect.stringContaining('改签已中断')]]);
  expect([await open('/train-list'), alerts.length]).toEqual(['true', 1]);
});

it('a ticket change that a reload has interrupted is still told of after the home tab has ended all bookings', async () => {
  logInAs();
  begin();
  reload();
  logInAs();
  fakeDialogs();
  TestBed.inject(BegunChange);
  TestBed.inject(BookingReset).announce();
  TestBed.inject(BegunChange).end();
  reload();
  logInAs();
  fakeDialogs();
  expect(await open('/search-train')).toBe('/order-list?tabId=2');
});

it('a ticket change that a reload has interrupted leads to the orders only from the upper of the two pages that open', async () => {
  logInAs();
  begin();
  reload();
  logInAs();
  fakeDialogs();
  TestBed.inject(PageHistory).pageToCome = 'train-list';
  expect(await open('/order-list')).toBe('true');
  expect(await open('/train-list')).toBe('/order-list?tabId=2');
});

it('a ticket change drops the travel application that was chosen before it, and keeps one chosen later', () => {
  AppHelper.chooseTravelForm('CC1');
  begin();
  expect(AppHelper.getTravelForm()).toBe('');
  AppHelper.chooseTravelForm('CC2');
  TestBed.inject(BegunChange).end();
  expect(AppHelper.getTravelForm()).toBe('CC2');
});
