import { Component } from '@angular/core';
import { IonTabBar } from '@ionic/angular/ion-tab-bar';
import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { touch } from '@testing/touch';
import { MenuPopoverComponent } from './menu-popover.component';

@Component({
  template: `
    <button (click)="isOpen = true">更多</button>
    <app-menu-popover [systems]="systems" [showTips]="tips" [(isShowMenu)]="isOpen" (menuClick)="log.push($event)" />
    <ion-tab-bar style="height: 60px" />
  `,
  imports: [IonTabBar, MenuPopoverComponent],
})
class TabsPage {
  isOpen = false;
  readonly log: unknown[] = [];
  readonly systems = [{ id: 7, name: '酒店', icon: 'icon-hotel' }];
  readonly tips = [{ msg: '<b>置顶</b>', action: (id: unknown) => this.log.push(id) }];
}

describe('MenuPopoverComponent', () => {
  const entry = page.getByRole('button', { name: '酒店' });
  const tip = page.getByText('<b>置顶</b>');

  async function openAndPress() {
    const { component } = render(TabsPage);
    await page.getByText('更多').click();
    await expect.element(entry).toBeVisible();
    touch(entry.element(), 'touchstart');
    await expect.element(tip).toBeVisible();
    touch(entry.element(), 'touchend');
    return component;
  }

  it("opens above the tab bar, passes the entry's id to a tip, and closes when an entry is tapped", async () => {
    const component = await openAndPress();
    await vi.waitFor(() => expect(entry.element().getBoundingClientRect().bottom).toBe(innerHeight - 60));
    await tip.click();
    await entry.click();
    expect([component.log, component.isOpen]).toEqual([['7', component.systems[0]], false]);
    expect(document.querySelectorAll('link[href$="iconfont/font.css"]')).toHaveLength(1);
  });

  it('closes together with the tips when the backdrop is tapped', async () => {
    const component = await openAndPress();
    await page.getByRole('button', { name: '关闭' }).click();
    await expect.element(tip).not.toBeVisible();
    expect([component.log, component.isOpen]).toEqual([[], false]);
  });
});
