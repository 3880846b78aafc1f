import { Component, Input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { later } from '@testing/fake-api';
import { runInZone, settle } from '@testing/render';
import { entriesOf } from './keyword-picker.base';
import { KeywordSearch, KeywordSearchOptions } from './keyword-search';
import { SearchModalComponent } from './search-modal.component';

@Component({
  template: `<app-search-modal [search]="search" />`,
  imports: [SearchModalComponent],
})
class PickerComponent {
  @Input() search?: KeywordSearch<string>;
}

type Find = ConstructorParameters<typeof KeywordSearch<string>>[0];

function open(find: Find, options: Partial<KeywordSearchOptions<string>> = {}) {
  const search = new KeywordSearch(find, { label: (name) => name, debounce: 0, ...options });
  return runInZone(() => TestBed.inject(Overlays).openModal(PickerComponent, { search }));
}

const type = (text: string) => page.getByRole('searchbox').fill(text);
const expectShown = (text: string) => expect.element(page.getByText(text, { exact: true })).toBeInTheDocument();

describe('a search modal', () => {
  it('shows only the latest results and closes with the selected entry', async () => {
    const slow = later<string[]>();
    const find = vi.fn(async (keyword: string) => (keyword === '林' ? slow.promise : ['周明漪']));
    const chosen = open(find);
    await expectShown('暂无数据');
    expect(find).not.toHaveBeenCalled();

    await type('林');
    await vi.waitFor(() => expect(find).toHaveBeenCalled());
    await type('周');
    await expectShown('周明漪');
    slow.resolve(['林知远']);
    await settle();
    await page.getByText('周明漪').click();
    expect(await chosen).toBe('周明漪');
  });

  it('removes the thin spaces of pinyin keyboards and the full stop of voice input, but keeps normal spaces', async () => {
    const find = vi.fn(async () => []);
    void open(find);
    await type('lin\u2006zhi yuan。');
    await vi.waitFor(() => expect(find).toHaveBeenCalledWith('linzhi yuan'));
  });

  it('shows the message of a refused search instead of "nothing found"', async () => {
    void open(() => entriesOf(of({ Status: false, Message: '服务繁忙', Data: [] })), { startsAtOnce: true });
    await expectShown('服务繁忙');
  });

  it('closes without a result on the back button', async () => {
    const chosen = open(async () => []);
    await page.getByRole('button', { name: '返回' }).click();
    expect(await chosen).toBeUndefined();
  });

  it('loads pages until the screen is full, and continues at a failed page after a tap', async () => {
    const asked: number[] = [];
    void open(
      {
        findPage: async (_, pageIndex) => {
          if (asked.push(pageIndex) === 2) throw '请求超时';
          return pageIndex < 3 ? [`第${pageIndex}页`] : [];
        },
        pageSize: 1,
      },
      { startsAtOnce: true },
    );
    await expectShown('请求超时');
    await expectShown('第0页');
    await page.getByText('点击重试').click();
    await expectShown('第2页');
    await vi.waitFor(() => expect(asked).toEqual([0, 1, 1, 2, 3]));
  });
});
