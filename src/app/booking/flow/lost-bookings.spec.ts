import { TestBed } from '@angular/core/testing';
import { logInAs } from '@testing/fakes';
import { LostBookings, ordersSince } from './lost-bookings';

describe('LostBookings', () => {
  it('finds the orders of two lost bookings in a row', () => {
    vi.useFakeTimers({ now: Date.parse('2030-03-12T08:00:00+08:00') });
    logInAs();
    const lostBookings = TestBed.runInInjectionContext(() => new LostBookings());
    const ticketOf = (TrainCode: string) => ({
      Id: '1',
      OrderTrainTrips: [{ TrainCode, StartTime: '2030-04-01T09:00' }],
    });
    const first = { Id: '7', InsertTime: '2030-03-12T08:00:05', OrderTrainTickets: [ticketOf('G1')] };
    const older = { ...first, Id: '6', InsertTime: '2030-03-12T07:50:00' };
    lostBookings.note({ product: 2, trips: ['G1 2030-04-01'] });
    vi.advanceTimersByTime(10 * 60_000);
    lostBookings.note({ product: 2, trips: ['G3 2030-04-01'] });
    const second = { Id: '8', InsertTime: '2030-03-12T08:10:05', OrderTrainTickets: [ticketOf('G3')] };
    const lost = lostBookings.find(2);
    expect(lost && ordersSince(lost, [second, first, older])).toEqual([second, first]);
  });
});
