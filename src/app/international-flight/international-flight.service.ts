import { Injectable } from '@angular/core';
import { PassengerList } from '@app/tmc/passengers/passenger-list';
import { InternationalFlightPassengerBookInfo } from './international-flight.models';

/** The state of an international flight booking. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService {
  private readonly passengers = new PassengerList<InternationalFlightPassengerBookInfo>();

  readonly getBookInfos = this.passengers.get.bind(this.passengers);
  readonly getBookInfoSource = this.passengers.source.bind(this.passengers);
  readonly addPassengerBookInfo = this.passengers.addUnderAccount.bind(this.passengers);
  readonly removeBookInfo = this.passengers.drop.bind(this.passengers);
}
