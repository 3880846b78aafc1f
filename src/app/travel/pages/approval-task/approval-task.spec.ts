import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { of } from 'rxjs';
import { EmbeddedPages } from '@app/shared/embedded-page/embedded-pages.service';
import { fakeApi } from '@testing/fake-api';
import { fakeDialogs, logInAs, logInInOtherTab } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { ApprovalTaskEnPage, ApprovalTaskPage } from './approval-task.page';

const LIST = 'TmcApiOrderUrl-Task-List';

it.each([
  ['waiting', {}, 1],
  ['decided', { goPathQueryParams: '{"tab":"已审任务"}' }, 2],
])('a link opens the tasks that are %s', async (_, query, Type) => {
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: of(convertToParamMap(query)) } });
  logInAs();
  const api = fakeApi({ [LIST]: () => [] });
  render(ApprovalTaskPage);
  await vi.waitFor(() => expect(api.sent(LIST)).toMatchObject([{ Type, PageIndex: 0 }]));
});

it('the list reloads after a task was opened, and keeps its rows until the answer comes', async () => {
  logInAs();
  const task = { Id: '7', Variables: '{"TaskUrl":"https://example.com/task"}' };
  const api = fakeApi({ [LIST]: () => [task] });
  vi.spyOn(TestBed.inject(EmbeddedPages), 'open').mockResolvedValue(true);
  const { component } = render(ApprovalTaskPage);
  await vi.waitUntil(() => component['list'].items.length);
  await component['onTaskDetail'](task);
  expect(component['list'].items).toHaveLength(1);
  await expect.poll(() => api.sent(LIST)).toHaveLength(2);
});

it('the list updates correctly even if the browser has translated it', async () => {
  logInAs();
  const tasks = ['7', '8'].map((Id) => ({ Id, Trip: `行程${Id}` }));
  fakeApi({ [LIST]: () => tasks });
  const { component, element } = render(ApprovalTaskPage);
  const rows = () => [...element.querySelectorAll('.ui-opens')].map((row) => /\d/.exec(row.textContent)?.[0]);
  await expect.poll(rows).toEqual(['7', '8']);
  // Like Chrome's translation, this replaces the elements that Angular has rendered.
  element.querySelectorAll('.ui-opens').forEach((row) => (row.innerHTML = row.textContent));
  tasks.shift();
  await runInZone(() => component['list'].renew('outdated'));
  await expect.poll(rows).toEqual(['8']);
});

it('a task does not open after another user has logged in from another tab', async () => {
  logInAs();
  fakeDialogs(false);
  const task = { Id: '7', Variables: '{"TaskUrl":"https://example.com/task"}' };
  fakeApi({ [LIST]: () => [task] });
  const open = vi.spyOn(TestBed.inject(EmbeddedPages), 'open').mockResolvedValue(false);
  const { component } = render(ApprovalTaskPage);
  await component['onTaskDetail'](task);
  expect(open.mock.calls).toMatchObject([[{ url: expect.stringContaining('taskid=7') }]]);
  logInInOtherTab('1002');
  await component['onTaskDetail'](task);
  expect(open).toHaveBeenCalledTimes(1);
});

it.each([
  [ApprovalTaskPage, ['pass', 'overdue', undefined]],
  [ApprovalTaskEnPage, ['pass', 'overdue', 'deny']],
])('a decided task is stamped (%o)', async (page, stamps) => {
  logInAs();
  const tasks = [
    { StatusPicName: 'Pass', Status: 3 },
    { StatusPicName: 'Overdue', Status: 3, IsOverdue: true },
    { Status: 4 },
  ];
  fakeApi({ [LIST]: () => tasks });
  const { component } = render(page);
  const rows = await vi.waitUntil(() => component['list'].items.length > 0 && component['list'].items);
  expect(rows.map((row) => row.stamps.at(0))).toEqual(stamps);
});
