import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { Overlays } from '@app/core/overlay/overlays';
import { chosenEntry } from '@testing/flight-booking';
import { fakeDialogs, useEnglish } from '@testing/fakes';
import { GO_DAY, flightOn } from '@testing/flights';
import { runInZone, render } from '@testing/render';
import { cabinTypeName } from '../pipes/cabin-type.pipe';
import { FlightPricePipe } from '../pipes/flight-price.pipe';
import { FlightFareType } from '../models/flight.models';
import { FareRowComponent } from './fare-row/fare-row.component';
import { FlightSegmentItemDfComponent } from './flight-segment-item/flight-segment-item-df.component';
import { FlightSegmentItemEnComponent } from './flight-segment-item/flight-segment-item-en.component';
import { FlyListItemComponent } from './fly-list-item/fly-list-item.component';
import { SelectAndReplacebookinfoComponent } from './select-and-replacebookinfo/select-and-replacebookinfo.component';

const flight = flightOn(GO_DAY, 'HJ5106', { ToAirportName: '上海浦东国际机场', CodeShareNumber: 'QY3306', Meal: 'M' });

describe('flight rows', () => {
  it('show short airport names and only the details that the flight has', () => {
    const { element } = render(FlightSegmentItemDfComponent, { segment: flight });
    expect(element.textContent).toMatch(/直飞\s*上海浦东\s*￥800.*共享QY3306\s*HJ5106\s*有餐食/);
  });

  it('show a stop, an arrival on the next day and the lowest price in English', () => {
    useEnglish();
    const segment = { ...flight, StopCities: '武汉', AddOneDayTip: '+1', isLowestPrice: true };
    const { element } = render(FlightSegmentItemEnComponent, { segment });
    expect(element.textContent).toMatch(/Stop.*\+1.*￥800.*Lowest.*HJ5106.*QY3306/s);
  });

  it('explain the mark of an agreement fare without opening the row', () => {
    const { alerts } = fakeDialogs();
    const { element } = render(FlyListItemComponent, { flightSegment: flight, isAgreement: true });
    const open = vi.fn();
    element.addEventListener('click', open);
    element.querySelector('button')?.click();
    expect([alerts, open.mock.calls]).toEqual([['协议价'], []]);
  });

  it.each([
    [{}, 9, ['余票9张', '协']],
    [{}, 10, ['协']],
    [{ isAgent: true }, 9, ['(Y)', '余票9张', '协', '政']],
    [{ isAgent: true, isBrief: true }, 10, ['余票：10', '协', '政']],
  ])('show a fare with %j and %s seats left as %j', (inputs, Count, said) => {
    const Cabin = { TypeName: '经济舱', Code: 'Y', Count, FareType: FlightFareType.Agreement, FlightPolicy: {} };
    const { element } = render(FareRowComponent, { verdict: { Cabin }, ...inputs });
    const facts = element.textContent?.match(/\(Y\)|余票[：\d张]+|协|政(?!策)/g);
    // The booking button repeats the cabin's name for screen readers.
    expect([...new Set(facts)]).toEqual(said);
  });

  it('assign the new cabin only to selected passengers whose policy allows it', async () => {
    const { alerts } = fakeDialogs();
    const bookInfos = ['a', 'b', 'c'].map((id) => ({ info: chosenEntry(id, id), isSelected: id === 'c' }));
    const canTakeCabin = ({ id }: { id?: string }) => id !== 'a';
    const chosen = runInZone(() =>
      TestBed.inject(Overlays).openModal(SelectAndReplacebookinfoComponent, { bookInfos, canTakeCabin }),
    );
    for (const name of ['旅客a', '旅客b', '旅客c']) await page.getByRole('checkbox', { name }).first().click();
    await page.getByRole('button', { name: '确定' }).click();
    expect([await chosen, alerts.length]).toEqual([[bookInfos[1].info], 1]);
  });
});

describe('flight pipes', () => {
  it.each([
    [null, undefined, null],
    ['abc', undefined, 'abc'],
    [1234.5, undefined, '1235'],
    ['1234.5', 2, '1234.50'],
  ])('show the price %j with %j decimals as %j', (price, decimals, shown) => {
    expect(new FlightPricePipe().transform(price, decimals)).toBe(shown);
  });

  it('find the name of a cabin type by its code or its Chinese name', () => {
    expect([1, '1', '商务'].map(cabinTypeName)).toEqual(['经济舱', '1', '商务舱']);
    useEnglish();
    expect(cabinTypeName('超级经济舱')).toBe('Super Economy');
  });
});
