import { Type } from '@angular/core';
import { render } from '@testing/render';
import { OrderTripEntity } from '../../models/order.models';
import { ComingTripsComponent } from '../../pages/order-list/coming-trips.component';
import { HotelTripComponent, HotelTripEnComponent } from './hotel-trip.component';
import {
  FlightTripComponent,
  FlightTripEnComponent,
  TrainTripComponent,
  TrainTripEnComponent,
} from './journey-trip.component';

const trip: OrderTripEntity = Object.freeze({
  OrderId: '88',
  Name: 'BX1',
  Passenger: { Name: '林知远', HideCredentialsNumber: 'E**1' },
  FromName: '首都国际机场',
  ToName: '虹桥机场',
  StartTime: '2030-03-12T08:00:00',
  EndTime: '2030-03-13T10:20:00',
  InsuranceProducts: [{ Name: '意外险', Price: 30 }],
  trainProducts: [{ Name: '餐食', Price: 45 }],
  OrderInsurances: [
    { Key: 'company', Status: 1, TravelPayType: 1 },
    { Key: 'paid', Status: 2, TravelPayType: 2, Name: '行李险', StatusName: '已投保' },
    { Key: 'due', Status: 1, TravelPayType: 2, Name: '延误险' },
  ],
});

describe('trip cards', () => {
  it.each<[Type<{ trip?: OrderTripEntity }>, RegExp]>([
    [FlightTripComponent, /08:00 BX1 10:20 ?\+1天 首都 虹桥 起飞日期：2030年03月12日 周二 林知远：E\*\*1 订单编号：88/],
    [FlightTripEnComponent, /Plane.*08:00 BX1 10:20 ?\+1天 首都 虹桥.*2030年03月12日 周二 林知远: E\*\*1/],
    [TrainTripComponent, /08:00 BX1 10:20 ?\+1天 首都国际机场 虹桥机场 发车时间：2030年03月12日 周二 林知远/],
    [TrainTripEnComponent, /Train.*林知远.*餐食\(45\)/],
    [HotelTripComponent, /BX1 日期：2030-03-12~2030-03-13 林知远: E\*\*1 订单编号：88/],
    [HotelTripEnComponent, /林知远.*2030-03-12至2030-03-13 Order No.:88/],
  ])('show a trip without changing its data, and offer no insurance by default (%#)', (card, pattern) => {
    const { element } = render(card, { trip });
    expect(element.innerText.replace(/\s+/g, ' ')).toMatch(pattern);
    expect(element.querySelector('button')).toBeNull();
  });

  it('offer insurance products and the payment of an insurance, without opening the order', () => {
    const { element, component } = render(FlightTripComponent, { trip, isShowInsurance: true });
    const events: unknown[] = [];
    component.showInsuranceEvt.subscribe(({ p }) => events.push(p.Name));
    component.payInsuranceEvt.subscribe(({ key, tradeNo }) => events.push([key, tradeNo]));
    element.addEventListener('click', () => events.push('opened'));
    element.querySelectorAll('button').forEach((button) => button.click());
    expect(events).toEqual(['意外险', ['due', '88']]);
    expect(element.querySelector('.facts')?.textContent).toMatch(/行李险 已投保\s*$/);
  });

  it.each([
    [false, ['机票', '火车', '酒店']],
    [true, ['Plane', 'Train', 'Hotel']],
  ])('are listed without a flight that is being refunded (in English: %s)', (isEnglish, products) => {
    const trips = ['Flight', 'Train', 'Hotel'].map((Type) => ({ ...trip, Type }));
    const refunded = { ...trip, Type: 'Flight', Variables: '{"IsCustomApplyRefund":true}' };
    const { element } = render(ComingTripsComponent, { trips: [refunded, ...trips], isEnglish });
    expect([...element.querySelectorAll('.product')].map(({ textContent }) => textContent)).toEqual(products);
  });
});
