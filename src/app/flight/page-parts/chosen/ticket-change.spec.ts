import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { orderActionTexts } from '@app/order/actions/order-actions.texts';
import { OrderService } from '@app/order/order.service';
import { fakeDialogs } from '@testing/fakes';
import { GO_DAY, flightOn, flightSearch, traveller } from '@testing/flights';
import { exchangeQuestion } from '../../rules/flight-exchange';
import { TicketChange } from './ticket-change';

const changing = (Carrier = 'BX', TicketPrice = '980') => ({
  ...traveller('7'),
  exchangeInfo: { trip: { Carrier, TicketPrice } },
  bookInfo: { flightSegment: flightOn(GO_DAY, 'BX1831'), flightPolicy: { Cabin: { SalesPrice: '1000' } } },
});

describe('a ticket change', () => {
  it.each([
    ['bx', '980', /^是否确认更改？$/],
    ['BX', '1000', /^是否确认更改？$/],
    ['BX', '1200', /^所选航班票价低于.*。是否确认更改？$/],
    ['YL', '1200', /^所选航班承运人与.*。是否确认更改？$/],
  ])('for a ticket of the airline %s at the price %s asks %s', (carrier, price, question) => {
    expect(exchangeQuestion(changing(carrier, price))).toMatch(question);
  });

  it.each([
    { isConfirmed: true, refusal: '', doRefresh: true },
    { isConfirmed: true, refusal: '该票已使用', doRefresh: false },
    { isConfirmed: true, refusal: '请求超时', alert: orderActionTexts.chinese.outcomeUnknown, doRefresh: false },
    { isConfirmed: false, refusal: '', doRefresh: false },
  ])('ends at the order list: %j', async ({ isConfirmed, refusal, alert = refusal, doRefresh }) => {
    const dialogs = fakeDialogs(isConfirmed);
    const { service } = flightSearch();
    service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), isExchange: true });
    service.setPassengerBookInfosSource([changing()]);
    const send = vi.spyOn(TestBed.inject(OrderService), 'exchangeInfoFlightTrip');
    send.mockImplementation(() => (refusal ? Promise.reject(refusal) : Promise.resolve()));
    const navigate = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);

    await TestBed.inject(TicketChange).submit();

    expect(send).toHaveBeenCalledTimes(isConfirmed ? 1 : 0);
    expect(dialogs.alerts[1] ?? '').toBe(alert);
    expect(dialogs.toasts).toEqual(doRefresh ? ['改签申请中'] : []);
    expect([service.getSearchFlightModel().isExchange, service.getPassengerBookInfos()]).toEqual([false, []]);
    expect(navigate.mock.calls[0]).toMatchObject(['order-list', { queryParams: { tabId: 1, doRefresh } }]);
  });

  it('is neither sent nor cancelled when the dialog is closed without an answer', async () => {
    const ask = vi.spyOn(AppHelper, 'askYesOrNo').mockResolvedValue(undefined);
    const { service } = flightSearch();
    service.setPassengerBookInfosSource([changing()]);
    const navigate = vi.spyOn(TestBed.inject(NavController), 'navigateBack').mockResolvedValue(true);

    await TestBed.inject(TicketChange).submit();

    expect(ask).toHaveBeenCalledOnce();
    expect(service.getPassengerBookInfos()).toHaveLength(1);
    expect(navigate).not.toHaveBeenCalled();
  });
});
