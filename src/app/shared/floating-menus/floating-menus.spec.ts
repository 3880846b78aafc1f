import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { touch } from '@testing/touch';
import { LongPressShowpopDirective } from './long-press-showpop.directive';
import { ShowMenusDirective } from './show-menus.directive';

@Component({
  template: `
    @for (host of hosts(); track host) {
      <button appShowMenus="more" style="position: fixed" [style]="places[host]" [templateRef]="entries">
        {{ host }}
      </button>
      <ng-template #entries><button (click)="log.push(host)">一个很长很长的条目</button></ng-template>
    }
    <p appLongPressShowpop [showTips]="[{ msg: '删除' }]" (longPress)="log.push('long')" (menuclick)="log.push('tap')">
      按住
    </p>
  `,
  imports: [LongPressShowpopDirective, ShowMenusDirective],
})
class MenusPage {
  readonly hosts = signal(['上', '下']);
  readonly places: Record<string, string> = { 上: 'top: 100px; left: 0', 下: 'top: 700px; right: 0' };
  readonly log: string[] = [];
}

const panels = () => [...document.querySelectorAll('app-floating-panel')];

describe('ShowMenusDirective', () => {
  it('shows one shared panel within the screen, below or above the tapped host', async () => {
    const { component } = render(MenusPage);
    for (const [name, hostEdge, panelEdge] of [
      ['上', 'bottom', 'top'],
      ['下', 'top', 'bottom'],
    ] as const) {
      const host = page.getByText(name);
      await host.click();
      const box = panels()[0].getBoundingClientRect();
      expect(box[panelEdge]).toBeCloseTo(host.element().getBoundingClientRect()[hostEdge], 0);
      expect([box.left >= 0, box.right <= innerWidth, box.height < 100]).toEqual([true, true, true]);
      await page.getByText('条目').click();
      expect(panels()[0]).not.toBeVisible();
    }
    expect([component.log, panels().length]).toEqual([['上', '下'], 1]);
  });

  it.each([
    ['a tap elsewhere', async () => document.body.click()],
    ['a change of the page', () => TestBed.inject(Router).navigateByUrl('/?next')],
  ])('closes on %s', async (_, leave) => {
    render(MenusPage);
    await page.getByText('上').click();
    expect(panels()[0]).toBeVisible();
    await leave();
    expect(panels()[0]).not.toBeVisible();
  });

  it('removes the handlers with their host, and the panel with the last host', async () => {
    const { component } = render(MenusPage);
    await page.getByText('上').click();
    component.hosts.set(['下']);
    await expect.element(page.getByText('上')).not.toBeInTheDocument();
    await page.getByText('下').click();
    await page.getByText('条目').click();
    expect(component.log).toEqual(['下']);
    component.hosts.set([]);
    await vi.waitFor(() => expect(panels()).toEqual([]));
  });
});

describe('LongPressShowpopDirective', () => {
  it.each([
    ['a short press', 699, 'touchmove', 0, ['tap']],
    ['a long press with a small movement', 700, 'touchmove', 5, ['long']],
    ['a scroll gesture', 700, 'touchmove', 30, []],
    ['a cancelled touch', 700, 'touchcancel', 0, []],
  ])('recognises %s', (_, ms, type, y, log) => {
    const { fixture, component } = render(MenusPage);
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const host = page.getByText('按住').element();
    touch(host, 'touchstart');
    touch(host, type, y);
    vi.advanceTimersByTime(ms);
    const isClick = touch(host, 'touchend');
    const isLong = component.log.includes('long');
    expect([component.log, isClick, !!page.getByText('删除').query()]).toEqual([log, !isLong, isLong]);
    fixture.destroy();
    expect(panels()).toEqual([]);
  });
});
