import { render } from '@testing/render';
import { TimeSpanComponent } from './time-span.component';

describe('TimeSpanComponent', () => {
  it('emits the whole day at the start and after a reset, and the tapped part in between', () => {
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
