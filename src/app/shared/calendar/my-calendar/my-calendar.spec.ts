import { render } from '@testing/render';
import { MyCalendarComponent } from './my-calendar.component';

describe('MyCalendarComponent', () => {
  it.each([
    ['the first tapped day', ['[aria-label="2020-05-01"]', '[aria-label="2020-05-02"]'], '2020-05-01'],
    ['no day when the back button is tapped', ['app-back-button ion-button'], undefined],
  ])('emits %s', (_, taps, date) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { component, element } = render(MyCalendarComponent, { date: '2020-05-20' });
    const reported: unknown[] = [];
    component.dateSelect.subscribe((day) => reported.push(day?.date));
    taps.forEach((target) => element.querySelector<HTMLElement>(target)?.click());
    vi.advanceTimersByTime(1000);
    expect(reported).toEqual([date]);
  });
});
