import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { WorkflowListPage } from './workflow-list.page';

it.each([
  ['task', ['请假 备注：两天 审批：二级 过期时间：2030-03-01T08:00:00 待审批', '出差']],
  ['notify', ['通知 未读', '旧通知 已读']],
  ['history', ['请假 2030-03-01T08:00:00 待审批', '出差']],
])('the tab "%s" lists its own items', async (tab, texts) => {
  logInAs();
  const task = {
    Name: '请假',
    Remark: '两天',
    Level: '二级',
    ExpiredTime: '2030-03-01T08:00:00',
    StatusName: '待审批',
  };
  const taskWithoutDeadline = { Name: '出差', ExpiredTime: '1800-01-01T00:00:00' };
  fakeApi({
    'WorkflowApiUrl-Task-List': () => [task, taskWithoutDeadline],
    'WorkflowApiUrl-Notify-List': () => [{ Title: '通知' }, { Title: '旧通知', IsRead: true }],
    'WorkflowApiUrl-History-List': () => [task, taskWithoutDeadline],
  });
  const { element } = render(WorkflowListPage);
  element.querySelector('ion-segment')?.dispatchEvent(new CustomEvent('ionChange', { detail: { value: tab } }));
  const rows = () =>
    [...element.querySelectorAll<HTMLElement>('.row')].map((row) => row.innerText.split(/\s+/).join(' '));
  await vi.waitFor(() => expect(rows()).toEqual(texts));
});

it('an item opens its own page, and disappears from the list after it was handled there', async () => {
  const queryParams = new BehaviorSubject({});
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams } });
  logInAs();
  const waiting = [{ Name: '请假', Url: 'https://flow.example/7' }, { Name: '出差' }];
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  fakeApi({ 'WorkflowApiUrl-Task-List': () => waiting });
  const { element } = render(WorkflowListPage);
  const rows = () => [...element.querySelectorAll<HTMLElement>('.row')].map((row) => row.innerText.trim());
  await vi.waitFor(() => expect(rows()).toEqual(['请假', '出差']));
  element.querySelectorAll<HTMLElement>('.row').forEach((row) => row.click());
  const page = { title: '请假', url: 'https://flow.example/7' };
  expect(navigate.mock.calls).toEqual([[['/open-url'], { queryParams: page }]]);
  waiting.shift();
  queryParams.next({});
  await vi.waitFor(() => expect(rows()).toEqual(['出差']));
});

it('the list keeps all loaded pages when the user navigates back', async () => {
  const queryParams = new BehaviorSubject({});
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams } });
  logInAs();
  const api = fakeApi({ 'WorkflowApiUrl-Task-List': () => Array(20).fill({ Name: '请假' }) });
  const { component, element } = render(WorkflowListPage);
  await expect.poll(() => element.querySelectorAll('.row')).toHaveLength(20);
  await runInZone(() => component['list'].loadMore());
  queryParams.next({});
  await expect.poll(() => api.sent('WorkflowApiUrl-Task-List')).toHaveLength(4);
  await settle();
  expect(element.querySelectorAll('.row')).toHaveLength(40);
});
