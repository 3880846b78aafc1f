import { Component, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { nextPaint } from '@app/core/async/timers';
import { render } from '@testing/render';
import { touch } from '@testing/touch';
import { RefresherComponent } from './refresher.component';

@Component({
  template: `
    <ion-content style="height: 400px">
      <app-refresher [pullMax]="80" [pullFactor]="2" (ionStart)="log.push('start')" (ionPull)="log.push('pull')" />
    </ion-content>
  `,
  imports: [IonContent, RefresherComponent],
})
class ListPage {
  readonly refresher = viewChild.required(RefresherComponent);
  readonly log: string[] = [];
}

describe('RefresherComponent', () => {
  it('emits each step of a pull once, stops the content at pullMax, and can be cancelled', async () => {
    const { component, element } = render(ListPage);
    const refresher = component.refresher();
    const content = await vi.waitUntil(() => element.querySelector('ion-refresher.hydrated')?.closest('ion-content'));
    const scrolling = await content.getScrollElement();
    expect(refresher.canStart()).toBe(true);

    // `ion-refresher` loads its gesture late and does not report when it is ready.
    await vi.waitUntil(async () => {
      touch(content, 'touchstart');
      for (const y of [30, 60, 90]) {
        touch(content, 'touchmove', y);
        await nextPaint();
      }
      return component.log.length;
    });
    await vi.waitFor(() => expect(getComputedStyle(scrolling).transform).toBe('matrix(1, 0, 0, 1, 0, 80)'));
    expect(component.log).toEqual(['start', 'pull', 'pull']);
    expect([await refresher.getProgress(), refresher.canStart()]).toEqual([2, false]);

    await refresher.cancel();
    touch(content, 'touchend');
    await vi.waitUntil(() => refresher.canStart());

    // No refresh is running, so the list must remain scrollable.
    await refresher.complete();
    await nextPaint();
    expect(getComputedStyle(scrolling).overflowY).toBe('auto');
  });
});
