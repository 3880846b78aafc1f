import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi, refusal } from '@testing/fake-api';
import { OrderService } from './order.service';

describe('OrderService', () => {
  it('sends the proof of a refund as a separate field, without the prefix of its data URL', async () => {
    const api = fakeApi({ 'TmcApiOrderUrl-Order-RefundFlight': () => true });
    const refund = { orderId: '7', ticketId: '71', IsVoluntary: false, FileName: 'a.png' };
    await TestBed.inject(OrderService).refundFlightTicket({ ...refund, FileValue: 'data:image/png;base64,QUJD' });
    expect(api.calls.at(-1)).toMatchObject({
      data: { OrderId: '7', OrderFlightTicketId: '71', FileName: 'a.png' },
      fields: { FileValue: 'QUJD' },
    });
  });

  it('requests the change of a ticket, and then sends the chosen day, flight and price', async () => {
    const [ASK, SEND] = ['ExchangeFlight', 'ExchangeInfo'].map((name) => `TmcApiOrderUrl-Order-${name}`);
    const api = fakeApi({ [ASK]: () => ({}), [SEND]: () => true });
    const service = TestBed.inject(OrderService);
    await service.getExchangeFlightTrip({ OrderId: '7', TicketId: '71', ExchangeDate: '2030-03-12' });
    await service.exchangeInfoFlightTrip({
      exchangeInfo: { order: { Id: '7' }, ticket: { Id: '71' } },
      bookInfo: {
        flightSegment: { Number: 'BX1', TakeoffTime: '2030-03-13T08:00:00' },
        flightPolicy: { Cabin: { TypeName: '经济舱', SalesPrice: 730 } },
      },
    });
    const ticket = { OrderId: '7', OrderFlightTicketId: '71' };
    expect(api.sent(ASK)).toEqual([{ ...ticket, ExchangeDate: '2030-03-12' }]);
    expect(api.sent(SEND)).toEqual([
      { ...ticket, ExchangeDate: '2030-03-13', FlightNumber: 'BX1', CabinName: '经济舱', SalesPrice: 730 },
    ]);
  });

  it('throws an error if the task list is refused, instead of returning an empty list', async () => {
    fakeApi({ 'TmcApiOrderUrl-Task-List': () => refusal('系统繁忙') });
    const tasks = TestBed.inject(OrderService).getOrderTasks({ PageIndex: 0, PageSize: 20 });
    await expect(firstValueFrom(tasks)).rejects.toBe('系统繁忙');
  });
});
