import { Component } from '@angular/core';
import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { ComboboxItem } from './combobox-modal.component';
import { ComboboxComponent } from './combobox.component';

const CITIES = ['北京', '南京', '上海'].map((Text, Id) => ({ Text, Id }));

@Component({
  template: `<app-combobox label="城市" [data]="found" [(keyValue)]="city" (textChange)="find($event)" />`,
  imports: [ComboboxComponent],
})
class CityPage {
  found?: ComboboxItem[];
  city?: ComboboxItem;
  readonly asked: string[] = [];

  find(text: string): void {
    this.asked.push(text);
    this.found = CITIES.filter(({ Text }) => Text.includes(text));
  }
}

describe('ComboboxComponent', () => {
  const button = (name: string) => page.getByRole('button', { name, exact: true });

  it.each([
    ['上海', CITIES[2]],
    ['搜索', { Text: '海' }],
    ['返回', { Text: '海' }],
  ])('searches only in the opened list, and after a tap on "%s" has the value %j', async (name, city) => {
    const { component } = render(CityPage);
    const field = page.getByRole('textbox', { name: '城市' });
    await field.fill('京');
    expect(component.asked).toEqual([]);
    await button('查询').click();
    await expect.element(button('南京')).toBeVisible();
    await page.getByRole('searchbox').fill('海');
    await button(name).click();
    await expect.element(field).toHaveValue(city.Text);
    expect(component.city).toEqual(city);

    await button('清除').click();
    await expect.element(field).toHaveValue('');
    expect(component.asked.at(-1)).toBe('');
  });
});
