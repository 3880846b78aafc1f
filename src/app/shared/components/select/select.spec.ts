import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { runInZone } from '@testing/render';
import { SelectComponent } from './select.component';

describe('SelectComponent', () => {
  it.each([
    [['陪同客户', '确定'], '陪同客户'],
    [['确定'], '时间紧急'],
    [['陪同客户', '取消'], undefined],
  ])('after taps on %j closes with the result %s', async (taps, result) => {
    const data = ['时间紧急', '陪同客户'].map((label) => ({ label, value: label }));
    const closed = runInZone(() =>
      TestBed.inject(Overlays).openPopover(SelectComponent<string>, { data, value: '时间紧急' }),
    );
    for (const text of taps) await page.getByText(text).click();
    expect(await closed).toBe(result);
  });
});
