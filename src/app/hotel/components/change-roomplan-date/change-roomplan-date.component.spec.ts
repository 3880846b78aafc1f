import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { render } from '@testing/render';
import { HotelService } from '../../hotel.service';
import { ChangeRoomplanDateComponent } from './change-roomplan-date.component';

const day = AppHelper.getChinaDate;
const button = (name: string | RegExp) => page.getByRole('button', { name });

function openSheet() {
  const service = TestBed.inject(HotelService);
  service.changeSearch({ checkInDate: day(1), checkOutDate: day(2) });
  const { component, element } = render(ChangeRoomplanDateComponent);
  const events: string[] = [];
  component.closed.subscribe(() => events.push('closed'));
  component.confirm.subscribe(() => events.push('confirm'));
  component.openCalendar.subscribe((date) => events.push(date));
  return { service, element, events };
}

describe('ChangeRoomplanDateComponent', () => {
  it('updates the search on each tap, with no past day and at least one night, and stays open', async () => {
    const { service, element, events } = openSheet();
    await expect.element(button('少住一晚')).toBeDisabled();
    await page.getByLabelText('少住一晚').first().click({ force: true });
    await page.getByLabelText('多住一晚').first().click({ force: true });
    await page.getByText('前一天').click();
    await expect.element(button('前一天')).toBeDisabled();
    expect(service.getSearchHotelModel()).toMatchObject({ checkInDate: day(0), checkOutDate: day(2) });
    expect(element.textContent).toMatch(/今天\(今天\) 入住.*住2晚/);
    expect(events).toEqual([]);
  });

  it.each([
    [/入住/, [day(1), 'closed']],
    [/确定/, ['confirm', 'closed']],
  ])('closes after a tap on %s', async (text, expected) => {
    const { events } = openSheet();
    await page.getByText(text).click();
    expect(events).toEqual(expected);
  });
});
