import { fakeDialogs, useEnglish } from '@testing/fakes';
import { GO_DAY, flightOn } from '@testing/flights';
import { render } from '@testing/render';
import { cabinTypeName } from '../pipes/cabin-type.pipe';
import { FlightPricePipe } from '../pipes/flight-price.pipe';
import { FlightSegmentItemDfComponent } from './flight-segment-item/flight-segment-item-df.component';
import { FlyListItemComponent } from './fly-list-item/fly-list-item.component';

const flight = flightOn(GO_DAY, 'HJ5106', { ToAirportName: '上海浦东国际机场', CodeShareNumber: 'QY3306', Meal: 'M' });

describe('flight rows', () => {
  it('list a flight with short airport names and only the facts that it has', () => {
    const { element } = render(FlightSegmentItemDfComponent, { segment: flight });
    expect(element.textContent).toMatch(/直飞\s*上海浦东\s*￥800.*共享QY3306\s*HJ5106\s*有餐食/);
  });

  it('explain the agreement mark without opening the row', () => {
    const { alerts } = fakeDialogs();
    const { element } = render(FlyListItemComponent, { flightSegment: flight, isAgreement: true });
    const open = vi.fn();
    element.addEventListener('click', open);
    element.querySelector('button')?.click();
    expect([alerts, open.mock.calls]).toEqual([['协议价'], []]);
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

  it('name a cabin by its code or its Chinese name', () => {
    expect([1, '1', '商务'].map(cabinTypeName)).toEqual(['经济舱', '1', '商务舱']);
    useEnglish();
    expect(cabinTypeName('超级经济舱')).toBe('Super Economy');
  });
});
