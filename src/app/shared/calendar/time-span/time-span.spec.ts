import { render } from '@testing/render';
import { TimeSpanComponent } from './time-span.component';

describe('TimeSpanComponent', () => {
  it('reports the whole day, the part that is tapped, and the whole day again after a reset', () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { component, element } = render(TimeSpanComponent);
    const spans: string[] = [];
    component.sCond.subscribe(({ lower, upper }) => spans.push(`${lower}-${upper}`));
    vi.advanceTimersByTime(100);
    element.querySelectorAll('button')[1].click();
    component.reset();
    vi.advanceTimersByTime(100);
    expect(spans).toEqual(['0-24', '12-18', '0-24']);
  });
});
