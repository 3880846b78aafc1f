import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { page } from 'vitest/browser';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { followUser } from './follow-user';

const POP = 'ApiAccountUrl-Message-Pop';

beforeEach(() => TestBed.runInInjectionContext(followUser));

it('messages pop up, and the socket is opened, for whoever is logged in and for nobody else', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const api = fakeApi({ [POP]: () => ({ Id: '1', Title: '您有一个订单待审批' }) });
  vi.advanceTimersByTime(60_000);
  expect(api.sent(POP)).toEqual([]);
  logInAs();
  await vi.waitFor(() => {
    vi.advanceTimersByTime(15_000);
    expect(api.sent(POP)).not.toEqual([]);
  });
  await expect.element(page.getByText('您有一个订单待审批')).toBeVisible();
  await expect.poll(() => api.sent('ApiHomeUrl-Identity-GetWebSocketUrl')).toHaveLength(1);
});

it("no page of the former user stays beneath the next one's first", async () => {
  const navController = TestBed.inject(NavController);
  const directions: string[] = [];
  for (const user of ['1', '2']) {
    logInAs(user);
    for (const url of ['/tabs/my', '/order-list']) {
      await TestBed.inject(Router).navigateByUrl(url);
      directions.push(navController.consumeTransition().direction);
    }
  }
  expect(directions).toEqual(['root', 'forward', 'root', 'forward']);
});
