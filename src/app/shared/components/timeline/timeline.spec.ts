import { Component, Input } from '@angular/core';
import { render } from '@testing/render';
import { TimelineItemComponent } from './timeline-item.component';
import { TimelineComponent } from './timeline.component';

@Component({
  template: `
    <app-timeline>
      @for (level of levels; track level) {
        <app-timeline-item>{{ level }}</app-timeline-item>
      }
    </app-timeline>
  `,
  imports: [TimelineComponent, TimelineItemComponent],
})
class HostComponent {
  @Input() levels = [1];
}

describe('TimelineComponent', () => {
  it('leaves no gap in the line when entries are added', async () => {
    const { element, fixture } = render(HostComponent);
    const withoutTail = () => {
      fixture.detectChanges();
      return [...element.querySelectorAll('.is-last')].map((item) => item.textContent);
    };
    await expect.poll(withoutTail).toEqual(['1']);
    fixture.componentRef.setInput('levels', [1, 2]);
    await expect.poll(withoutTail).toEqual(['2']);
  });
});
