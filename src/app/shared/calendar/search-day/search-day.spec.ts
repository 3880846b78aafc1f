import { Type } from '@angular/core';
import { render } from '@testing/render';
import { SearchDayDfComponent } from './search-day-df.component';
import { SearchDayDyComponent } from './search-day-dy.component';
import { SearchDayBaseComponent } from './search-day.base';
import { SearchDayComponent } from './search-day.component';

describe('the date block', () => {
  it.each<[string, Type<SearchDayBaseComponent>, Partial<SearchDayBaseComponent>]>([
    ['6周一2024-05-06', SearchDayComponent, {}],
    ['6Check in2024-05-06', SearchDayComponent, { isCheckIn: true, langOpt: { checkin: 'Check in' } }],
    ['周一入住05月06日', SearchDayDfComponent, { isCheckIn: true }],
    ['2024年05月06日星期一', SearchDayDyComponent, { isCheckIn: true }],
  ])('shows %s, and keeps it when the day input is cleared', (text, type, inputs) => {
    const { element, fixture } = render(type, { day: '2024-05-06', ...inputs });
    fixture.componentRef.setInput('day', '');
    fixture.detectChanges();
    expect(element.textContent).toBe(text);
  });
});
