import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ignoreStrayDoubleTaps } from '@app/core/overlay/double-taps';
import { listening } from '@testing/listening';
import { render } from '@testing/render';
import { tapThere } from '@testing/tap-there';
import { CalendarService } from '../calendar.service';
import { DaysCalendarDfComponent } from './days-calendar-df.component';
import { DaysCalendarGpComponent } from './days-calendar-gp.component';
import { DaysCalendarBaseComponent } from './days-calendar.base';
import { DaysCalendarComponent } from './days-calendar.component';

function stripAt<Strip extends DaysCalendarBaseComponent>(
  date: string,
  type: Type<Strip>,
  inputs: Partial<Strip> = {},
) {
  const { component, element, fixture } = render(type, inputs);
  const emitted: string[] = [];
  component.itemSelected.subscribe((day) => emitted.push(day.date));
  component.calenderClick.subscribe(() => emitted.push('calendar'));
  const service = TestBed.inject(CalendarService);
  service.setSelectedDaysSource([service.generateDayModelByDate(date)]);
  vi.advanceTimersByTime(200);
  fixture.detectChanges();
  const dates = (selector: string) =>
    [...element.querySelectorAll<HTMLElement>(selector)].map((day) => day.dataset['date']);
  return {
    element,
    emitted,
    dates,
    tapAll: () => element.querySelectorAll('button').forEach((button) => button.click()),
  };
}

describe('the day strip', () => {
  beforeEach(() =>
    vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'clearTimeout'], now: new Date('2020-05-09T23:50+08:00') }),
  );

  it.each([
    ['2020-05-09', '2020-05-09', 7],
    ['2020-05-10', '2020-05-09', 9],
    ['2020-05-19', '2020-05-12', 21],
  ])('selects the searched day %s without emitting it', (date, first, length) => {
    const { dates, emitted } = stripAt(date, DaysCalendarComponent);
    expect(dates('[data-date]')[0]).toBe(first);
    expect(dates('[data-date]')).toHaveLength(length);
    expect(dates('.is-on')).toEqual([date]);
    expect(emitted).toEqual([]);
  });

  it('moves the label 今天 to the new day after midnight without a tap', () => {
    const { element } = stripAt('2020-05-12', DaysCalendarComponent);
    const firstDay = () => element.querySelector('[data-date]')?.textContent.trim();
    expect(firstDay()).toBe('今天05-09');
    vi.setSystemTime(new Date('2020-05-10T07:00+08:00'));
    document.dispatchEvent(new Event('visibilitychange'));
    vi.advanceTimersByTime(200);
    expect(firstDay()).toBe('今天05-10');
  });

  it.each([
    [{ endDate: '2020-05-11' }, ['2020-05-09', '2020-05-10', 'calendar']],
    [{ endDate: '2020-05-10T08:00:00' }, ['2020-05-09', '2020-05-10', 'calendar']],
    [{ disabled: true }, []],
  ])('emits only the taps that %j allows', (inputs, expected) => {
    const { tapAll, emitted } = stripAt('2020-05-09', DaysCalendarDfComponent, inputs);
    tapAll();
    expect(emitted).toEqual(expected);
  });

  it('ignores the second tap of a double tap, but accepts a later tap on another day', () => {
    onTestFinished(listening(ignoreStrayDoubleTaps));
    const { element, emitted } = stripAt('2020-05-09', DaysCalendarComponent);
    const tapOn = (day: string, delay?: number) => tapThere(element.querySelector(`[data-date="${day}"]`), delay);
    tapOn('2020-05-13');
    tapOn('2020-05-14');
    expect(emitted).toEqual(['2020-05-13']);
    tapOn('2020-05-14', 700);
    expect(emitted).toEqual(['2020-05-13', '2020-05-14']);
  });

  it('shows the default label on the GP calendar button if the page passes an empty one', () => {
    const { tapAll, emitted } = stripAt('2020-05-09', DaysCalendarGpComponent, { langOpt: { calendar: '' } });
    tapAll();
    expect(emitted.slice(-2)).toEqual(['2020-05-15', 'calendar']);
    expect(document.querySelector('.ui-days__all')?.textContent).toBe('日历');
  });
});
