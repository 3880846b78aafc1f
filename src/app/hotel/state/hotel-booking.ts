import { Injectable, inject } from '@angular/core';
import { RoomOrders } from '../booking/room-orders';
import { HotelGuests } from './hotel-guests';

@Injectable({ providedIn: 'root' })
export class HotelBooking extends RoomOrders {
  constructor() {
    super(
      { initialize: 'TmcApiBookUrl-Hotel-Initialize', book: 'TmcApiBookUrl-Hotel-Book', expenseTag: 'hotel' },
      inject(HotelGuests),
    );
  }
}
