import { Injectable } from '@angular/core';
import { travelDocuments } from '@app/booking/passengers/documents';
import { idCardOrFirst } from '@app/booking/passengers/self-entry';
import { GuestList } from '../guests/guest-list';

/** The guests of a domestic hotel. */
@Injectable({ providedIn: 'root' })
export class HotelGuests extends GuestList {
  constructor() {
    super(idCardOrFirst(travelDocuments.hotel));
  }
}
