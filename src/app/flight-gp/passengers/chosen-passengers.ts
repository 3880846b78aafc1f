import { LiveList } from '@app/booking/passengers/live-list';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Figure } from '@app/flight/models/flight.models';
import { isSamePassenger, refusalOf, seatsOf } from './passenger-rules';
import { FlightGpFrequentBookInfo, FlightGpFrequentFlyer } from './passenger.models';

/** Those who fly on the chosen fare, a self-booker too. Create it in a field initialiser. */
export class ChosenPassengers extends LiveList<FlightGpFrequentBookInfo> {
  constructor(private readonly fare: () => { Count?: Figure } | undefined) {
    super();
  }

  /** Adds him, or tells why he cannot be added. */
  addFrequentBookInfo(passengerEntity: FlightGpFrequentFlyer): string | undefined {
    const chosen = this.get().map((entry) => entry.passengerEntity);
    const refusal = refusalOf(passengerEntity, chosen, seatsOf(this.fare()));
    if (!refusal) this.publish([...this.get(), { id: AppHelper.uuid(), passengerEntity }]);
    return refusal;
  }

  /** The changed entry moves to the end. One that has left meanwhile stays away. */
  updataFrequentBookInfo(changed: FlightGpFrequentBookInfo): void {
    const others = this.get().filter(({ id }) => id !== changed.id);
    if (others.length < this.get().length) this.publish([...others, changed]);
  }

  findChosen(passenger: FlightGpFrequentFlyer): FlightGpFrequentBookInfo[] {
    return this.get().filter(({ passengerEntity }) => isSamePassenger(passenger, passengerEntity));
  }

  removeFrequentBookInfo({ id }: FlightGpFrequentBookInfo): void {
    this.publish(this.get().filter((entry) => entry.id !== id));
  }
}
