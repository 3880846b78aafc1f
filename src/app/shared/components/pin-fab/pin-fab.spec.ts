import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { PinFabComponent } from './pin-fab.component';

@Component({
  template: `<ion-content style="height: 300px"
    ><p style="height: 2000px"></p>
    <app-pin-fab
  /></ion-content>`,
  imports: [IonContent, PinFabComponent],
})
class LongListComponent {}

describe('PinFabComponent', () => {
  it('appears when the list is scrolled, and scrolls back to the top', async () => {
    const content = render(LongListComponent).element.querySelector('ion-content');
    const button = page.getByLabelText('回到顶部');
    await expect.element(button).not.toBeVisible();
    await content?.scrollToPoint(0, 900);
    await button.click();
    await expect.element(button).not.toBeVisible();
    expect((await content?.getScrollElement())?.scrollTop).toBe(0);
  });

  it('does not make the page wider while it is hidden', async () => {
    const content = render(LongListComponent).element.querySelector('ion-content');
    await expect.element(page.getByLabelText('回到顶部')).not.toBeVisible();
    expect(content?.scrollWidth).toBe(content?.clientWidth);
  });
});
