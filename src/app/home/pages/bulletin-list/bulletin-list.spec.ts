import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { BulletinListPage } from './bulletin-list.page';

it.each([
  ['notice', ['公告一', '公告二']],
  ['agentNotice', ['提醒一', '提醒二']],
])('the list "%s" loads its second page, and opens a notice on a tap', async (kind, titles) => {
  const pagesOf =
    (name: string) =>
    ({ PageIndex }: { PageIndex: number }) =>
      [[{ Id: '1', Title: `${name}一` }], [{ Id: '2', Title: `${name}二` }]][PageIndex] ?? [];
  fakeApi({ 'TmcApiHomeUrl-Cms-Notice': pagesOf('公告'), 'TmcApiHomeUrl-Cms-AgentNotice': pagesOf('提醒') });
  logInAs();
  const router = TestBed.inject(Router);
  await router.navigateByUrl(`/bulletin-list?bulletinType=${kind}`);
  const { component, element } = render(BulletinListPage);
  const rows = () => [...element.querySelectorAll<HTMLElement>('button, ion-item')];
  const shown = () => rows().map(({ textContent }) => textContent.trim());
  await expect.poll(shown).toEqual(titles.slice(0, 1));
  await runInZone(() => component['bulletines'].loadMore());
  await expect.poll(shown).toEqual(titles);
  runInZone(() => rows()[1].click());
  await expect.poll(() => router.url).toBe('/view-bulletin-detail?noticeId=2');
});
