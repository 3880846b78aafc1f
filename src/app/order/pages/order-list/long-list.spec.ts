import { Component, Input } from '@angular/core';
import { render } from '@testing/render';
import { LongListDirective } from './long-list.directive';

@Component({ template: '<p *appLongList="let row of rows">{{ row }}</p>', imports: [LongListDirective] })
class HostComponent {
  @Input() rows: number[] = [];
}

const numbers = (count: number, first = 0) => Array.from({ length: count }, (_, index) => first + index);

describe('LongListDirective', () => {
  it.each([
    { name: 'grows', next: numbers(12), isKept: true },
    { name: 'is renewed', next: numbers(7, 100), isKept: true },
    { name: 'is emptied', next: [], isKept: false },
  ])('shows the right rows if the list $name while it is being rendered', async ({ next, isKept }) => {
    const { fixture, element } = render(HostComponent, { rows: numbers(8) });
    const shown = () => [...element.querySelectorAll('p')];
    const [first] = shown();
    expect(shown().length).toBeLessThan(8);

    fixture.componentRef.setInput('rows', next);
    fixture.detectChanges();
    await vi.waitFor(() => expect(shown().map((row) => Number(row.textContent))).toEqual(next));
    expect(element.contains(first)).toBe(isKept);
  });
});
