import { LiveList } from '@app/booking/passengers/live-list';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Figure } from '@app/flight/models/flight.models';
import { isSamePassenger, refusalOf, seatsOf } from './passenger-rules';
import { FlightGpFrequentBookInfo, FlightGpFrequentFlyer } from './passenger.models';

/** The passengers on the chosen fare, including a self-booker. Create it in a field initialiser. */
export class ChosenPassengers extends LiveList<FlightGpFrequentBookInfo> {
  constructor(private readonly fare: () => { Count?: Figure } | undefined) {
    super();
  }

  /** Adds the passenger, or returns the reason why that is not possible. */
  addFrequentBookInfo(passengerEntity: FlightGpFrequentFlyer): string | undefined {
    const chosen = this.get().map((entry) => entry.passengerEntity);
    const refusal = refusalOf(passengerEntity, chosen, seatsOf(this.fare()));
    if (!refusal) this.publish([...this.get(), { id: AppHelper.uuid(), passengerEntity }]);
    return refusal;
  }

  /** The changed entry moves to the end. An entry that was removed in the meantime is not added again. */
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
