import { Component } from '@angular/core';
import { userEvent } from 'vitest/browser';
import { fakeUserAgent } from '@testing/fakes';
import { render } from '@testing/render';
import { AutoGrowDirective } from './auto-grow.directive';
import { IosScrollintoviewDirective } from './ios-scrollintoview.directive';
import { MarkableDirective } from './markable.directive';
import { ShowtipDirective } from './showtip.directive';

@Component({
  template: `
    <p appShowtip style="width: 200px; font-size: 8px">{{ number }}</p>
    <p appShowtip style="width: 200px; font-size: 20px">{{ number }}</p>
    <textarea appAutoGrow rows="1"></textarea>
    <section appMarkable (click)="isOpen = true">{{ number }}</section>
  `,
  imports: [AutoGrowDirective, IosScrollintoviewDirective, MarkableDirective, ShowtipDirective],
})
class HostComponent {
  readonly number = '110101199003070011-110101199';
  isOpen = false;
}

describe('the text directives', () => {
  it('shows the full text on a tap only if the text is cut off', async () => {
    const { element, component } = render(HostComponent);
    const tips = () => [...document.querySelectorAll<HTMLIonToastElement>('ion-toast')].map((toast) => toast.message);
    element.querySelectorAll('p').forEach((text) => text.click());
    await expect.poll(tips).toEqual([component.number]);
  });

  it('grows a text area until its text fits', async () => {
    const [area] = render(HostComponent).element.getElementsByTagName('textarea');
    await userEvent.fill(area, '1\n2\n3\n4');
    expect(area.clientHeight).toBe(area.scrollHeight);
  });

  it.each([
    ['iPhone', 1],
    ['Android', 0],
  ])('after typing on %s, scrolls the page back %i times', (device, times) => {
    fakeUserAgent(device);
    const scroll = vi.spyOn(document.body, 'scrollIntoView');
    render(HostComponent).element.querySelector('textarea')?.dispatchEvent(new FocusEvent('focusout'));
    expect(scroll).toHaveBeenCalledTimes(times);
  });

  it.each([
    ['a mouse', new PointerEvent('click', { pointerType: 'mouse' }), false],
    ['a mouse in Safari', new MouseEvent('click'), false],
    ['a finger', new PointerEvent('click', { pointerType: 'touch' }), true],
  ])('with newly selected text, opens a card only on a tap with a finger: %s', (_, click, isOpened) => {
    const { element, component } = render(HostComponent);
    const [card] = element.getElementsByTagName('section');
    card.dispatchEvent(new Event('selectstart'));
    getSelection()?.selectAllChildren(card);
    card.dispatchEvent(click);
    expect(component.isOpen).toBe(isOpened);
  });
});
