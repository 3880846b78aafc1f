import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { BookingPickers } from '@app/booking/form/booking-pickers';
import { StorageService } from '@app/core/storage/storage.service';
import { fakeApi, refusal } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone } from '@testing/render';
import { DepartmentChart } from './department-chart';
import { DepartmentStore } from './department-store';

const METHOD = 'TmcApiBookUrl-Home-GetOrganizations';
const department = (Id: string, Name: string, parent?: string) => ({
  Id,
  Code: `D${Id}`,
  Name,
  Parent: parent ? { Id: parent } : undefined,
});
const departments = [department('3', 'Web组', '2'), department('2', '研发', '1'), department('4', '销售', '1')];

describe('DepartmentChart', () => {
  const tops = (chart: DepartmentChart) => chart.toNodes('').map((node) => node.department.Name);

  it('finds a root that is only known as a parent, and one that is listed', () => {
    expect(tops(new DepartmentChart(departments))).toEqual(['研发', '销售']);
    expect(tops(new DepartmentChart([department('1', '公司'), ...departments]))).toEqual(['公司']);
  });

  it.each([
    ['without parents', [undefined, undefined]],
    ['with parents that are not listed', ['8', '9']],
    ['one of them with a parent that is not listed', [undefined, '9']],
  ])('shows all branches of a company with several top departments, %s', (_, [first, second]) => {
    const chart = new DepartmentChart([
      department('1', '总部', first),
      department('2', '研发', '1'),
      department('5', '分公司', second),
      department('6', '仓库', '5'),
    ]);
    expect(chart.childrenOf(chart.root ?? {}).map(({ Name }) => Name)).toEqual(['总部', '分公司']);
    expect(tops(chart)).toEqual(['总部', '分公司']);
    expect(chart.pathTo(chart.departments[3]).map(({ Name }) => Name)).toEqual([undefined, '分公司', '仓库']);
  });

  it('stops if the parents form a circle', () => {
    const chart = new DepartmentChart([department('1', '甲', '2'), department('2', '乙', '1')]);
    expect([chart.isTree, tops(chart)]).toEqual([false, []]);
  });
});

describe('the department picker', () => {
  const pick = () => runInZone(() => TestBed.inject(BookingPickers).pickOrganization());
  const text = (words: string) => page.getByText(words, { exact: true });

  beforeEach(() => {
    const stored = new Map<string, unknown>();
    const storage = TestBed.inject(StorageService);
    vi.spyOn(storage, 'get').mockImplementation(async (key) => stored.get(key));
    vi.spyOn(storage, 'set').mockImplementation(async (key, value) => void stored.set(key, value));
    logInAs();
  });

  it('keeps the departments after a failed refresh, but not for another company', async () => {
    const store = TestBed.inject(DepartmentStore);
    fakeApi({ [METHOD]: () => departments });
    await store.getDepartments();
    fakeApi({ [METHOD]: () => refusal('系统繁忙') });
    await expect(store.getDepartments(true)).rejects.toBeDefined();
    expect(await store.getDepartments()).toHaveLength(3);

    logInAs('1001', { Numbers: { TmcId: '22' } });
    await expect(store.getDepartments()).rejects.toBeDefined();
  });

  it('retries after a failure, and goes down and up the levels', async () => {
    fakeApi({ [METHOD]: () => refusal('系统繁忙') });
    const chosen = pick();
    await expect.element(text('系统繁忙')).toBeVisible();
    fakeApi({ [METHOD]: () => departments });
    await text('点击重试').click();
    await text('下级').click();
    await expect.element(text('Web组')).toBeVisible();
    await text('部门').click();
    await text('销售').click();
    expect(await chosen).toEqual({ Code: 'D4', Name: '销售' });
  });

  it('opens as a tree if that was chosen before, and expands it to the search results', async () => {
    fakeApi({ [METHOD]: () => departments });
    await TestBed.inject(DepartmentStore).setTreeMode(true);
    const chosen = pick();
    await expect.element(page.getByRole('tree').getByText('销售')).toBeVisible();
    await expect.element(text('Web组')).not.toBeInTheDocument();
    await page.getByPlaceholder('请输入部门名称').last().fill('web');
    await expect.element(text('销售')).not.toBeInTheDocument();
    await text('Web组').click();
    expect((await chosen)?.Code).toBe('D3');
  });
});
