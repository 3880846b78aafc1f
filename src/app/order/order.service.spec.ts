import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi, refusal } from '@testing/fake-api';
import { OrderService } from './order.service';

describe('OrderService', () => {
  it('sends the proof of a refund beside the data, without the head of its data URL', async () => {
    const api = fakeApi({ 'TmcApiOrderUrl-Order-RefundFlight': () => true });
    const refund = { orderId: '7', ticketId: '71', IsVoluntary: false, FileName: 'a.png' };
    await TestBed.inject(OrderService).refundFlightTicket({ ...refund, FileValue: 'data:image/png;base64,QUJD' });
    expect(api.calls.at(-1)).toMatchObject({
      data: { OrderId: '7', OrderFlightTicketId: '71', FileName: 'a.png' },
      fields: { FileValue: 'QUJD' },
    });
  });

  it('does not let a refused task list pass for an empty one', async () => {
    fakeApi({ 'TmcApiOrderUrl-Task-List': () => refusal('系统繁忙') });
    const tasks = TestBed.inject(OrderService).getOrderTasks({ PageIndex: 0, PageSize: 20 });
    await expect(firstValueFrom(tasks)).rejects.toBe('系统繁忙');
  });
});
