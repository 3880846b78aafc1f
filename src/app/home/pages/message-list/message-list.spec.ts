import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { MessageListPage } from './message-list.page';

const [SHOW, READ, REMOVE] = ['Show', 'Read', 'Remove'].map((name) => `ApiAccountUrl-Message-${name}`);

it('marks only the selected messages as read, and keeps one that the server refuses to delete', async () => {
  const dialogs = fakeDialogs();
  const stored = ['甲', '乙', '丙'].map((Title, index) => ({ Id: `${index + 1}`, Title, IsRead: Title === '乙' }));
  const api = fakeApi({
    [SHOW]: ({ PageIndex }) => [stored, [{ Id: '4', Title: '丁' }]][PageIndex] ?? [],
    [READ]: () => true,
    [REMOVE]: ({ Id }) => (Id === '1' ? refusal('系统繁忙') : !!stored.splice(1, 1)),
  });
  logInAs();
  const { component, element } = render(MessageListPage);
  const tap = (name: string, row = 0) =>
    runInZone(() =>
      [...element.querySelectorAll<HTMLElement>('button, ion-button')]
        .filter(({ textContent, ariaLabel }) => [ariaLabel, textContent?.trim()].includes(name))
        .at(row)
        ?.click(),
    );
  const titles = () => [...element.querySelectorAll('.title')].map(({ textContent }) => textContent);
  await expect.poll(titles).toEqual(['甲', '乙', '丙']);

  tap('编辑');
  await expect.poll(() => element.querySelectorAll('[role=checkbox]')).toHaveLength(3);
  for (const name of ['全选', '取消全选']) {
    tap(name);
    await settle();
  }
  ['甲', '乙'].forEach((title) => tap(title));
  tap('标记已读', -1);
  await expect.poll(() => api.sent(READ)).toEqual([{ Id: '1' }]);

  await expect.poll(titles).toHaveLength(3);
  tap('删除', 0);
  await expect.poll(() => dialogs.alerts).toEqual(['系统繁忙']);
  tap('删除', 1);
  await expect.poll(titles).toEqual(['甲', '丙']);

  // Messages that have moved up from the next page must not be skipped.
  for (let times = 0; times < 2; times++) await runInZone(() => component['messages'].loadMore());
  await expect.poll(titles).toEqual(['甲', '丙', '丁']);
});

it.each([
  ['the page that it links to', '/?app_path=%2Forder-list%3FtabId%3D2', '/order-list?tabId=2'],
  ['its details', undefined, '/message-detail?messageId=7'],
])('a tap on a message opens %s', async (_, Url, page) => {
  fakeApi({ [SHOW]: ({ PageIndex }) => (PageIndex ? [] : [{ Id: '7', Title: '待审批', Url }]) });
  logInAs();
  const { element } = render(MessageListPage);
  await expect.poll(() => element.querySelector('.title')).not.toBeNull();
  runInZone(() => element.querySelector<HTMLElement>('.title')?.click());
  await expect.poll(() => TestBed.inject(Router).url).toBe(page);
});
