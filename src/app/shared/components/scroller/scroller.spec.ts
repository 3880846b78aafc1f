import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { page } from 'vitest/browser';
import { nextPaint } from '@app/core/async/timers';
import { runInZone, render } from '@testing/render';
import { ListItemComponent } from '../list-item/list-item.component';
import { ScrollerComponent, ScrollerStatus, isNearEnd } from './scroller.component';

@Component({
  template: `
    <ion-content style="width: 300px; height: 200px">
      <app-list-item label="姓名" size="4" style="height: 900px">林</app-list-item>
      <app-scroller [status]="status" (ionInfinite)="asked = asked + 1">
        <span slot="nomoredata">没有更多</span>
      </app-scroller>
    </ion-content>
  `,
  imports: [IonContent, ListItemComponent, ScrollerComponent],
})
class ListPage {
  status: ScrollerStatus = {};
  asked = 0;
}

describe('ScrollerComponent', () => {
  it.each([
    [770, false],
    [771, true],
  ])('at scroll position %i of 800, is near the end: %s', (scrollTop, isNear) => {
    expect(isNearEnd({ scrollHeight: 1000, clientHeight: 200, scrollTop })).toBe(isNear);
  });

  it('requests more entries once at the end, and shows there that the list is complete', async () => {
    const { component, element } = render(ListPage);
    const scrolling = await vi.waitUntil(() => element.querySelector('ion-content')?.getScrollElement());
    await nextPaint();
    scrolling.scrollTop = 2000;
    await expect.element(page.getByText('正在加载...')).toBeVisible();
    scrolling.scrollTop -= 5;
    await nextPaint().then(nextPaint);
    expect(component.asked).toBe(1);

    runInZone(() => Object.assign(component.status, { isLoading: false, disabled: true }));
    await vi.waitFor(() => expect(element.querySelector('.is-shown')?.textContent).toContain('没有更多'));
    scrolling.scrollTop = 0;
    await expect.element(page.getByText('没有更多')).not.toBeVisible();
    expect(component.asked).toBe(1);
  });

  it('sizes the label of a list item in twelfths of the row', async () => {
    render(ListPage);
    await vi.waitFor(() => expect(page.getByText('姓名').element().clientWidth).toBe(100));
  });
});
