import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { page } from 'vitest/browser';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { IdentityService } from '@app/core/identity/identity.service';
import { followUser } from './follow-user';

const POP = 'ApiAccountUrl-Message-Pop';

beforeEach(() => TestBed.runInInjectionContext(followUser));

it('shows messages and keeps the socket open until the user logs out', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const api = fakeApi({ [POP]: () => ({ Id: '1', Title: '您有一个订单待审批' }) });
  logInAs();
  await vi.waitFor(() => {
    vi.advanceTimersByTime(15_000);
    expect(api.sent(POP)).not.toEqual([]);
  });
  await expect.element(page.getByText('您有一个订单待审批')).toBeVisible();
  await expect.poll(() => api.sent('ApiHomeUrl-Identity-GetWebSocketUrl')).toHaveLength(1);

  TestBed.inject(IdentityService).removeIdentity();
  const asked = api.sent(POP).length;
  vi.advanceTimersByTime(60_000);
  await settle();
  expect(api.sent(POP)).toHaveLength(asked);
});

it("opens the first page of the next user without the former user's pages beneath", async () => {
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
