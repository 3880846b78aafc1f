import dayjs from 'dayjs/esm';
import { Subject } from 'rxjs';
import { FlightSegmentEntity } from '../../models/flight.models';
import { calcLowestPrice } from '../../rules/flight-list';
import { canFollow, dayOf, earliestReturnTime } from '../../rules/flight-times';
import { flightListNotices } from './flight-list.texts';

export const minuteOf = (time?: string | number) => (time ? dayjs(time).format('YYYY-MM-DD HH:mm') : '');

/** One list of flights on screen. */
export class FlightColumn {
  state: 'loading' | 'failed' | 'ready' = 'loading';
  vmFlights: FlightSegmentEntity[] = [];
  recommended?: FlightSegmentEntity;
  emptyText = '';
  readonly changed = new Subject<{ keepsPlace: boolean }>();

  /** `goFlightOf` names the flight that those of this list must be able to follow, if any. */
  constructor(private readonly goFlightOf: () => FlightSegmentEntity | undefined) {}

  clear(state: 'loading' | 'failed'): void {
    this.state = state;
    this.vmFlights = [];
    this.render();
  }

  /** Lists the flights that pass the filter, of all that are `offered` on this day. `render` then draws them. */
  fill(passing: FlightSegmentEntity[], offered: FlightSegmentEntity[], day = ''): void {
    const goFlight = this.goFlightOf();
    const isInTime = (flight: FlightSegmentEntity) => canFollow(flight, goFlight);
    this.state = 'ready';
    this.vmFlights = calcLowestPrice(passing.filter(isInTime));
    this.emptyText = getNoMoreDataDesc(day, offered.some(isInTime) ? undefined : goFlight);
    this.recommended = undefined;
  }

  recommendCheapest(): void {
    const cheapest = this.vmFlights.filter((flight) => flight.isLowestPrice);
    this.recommended = cheapest.length === 1 ? cheapest[0] : undefined;
  }

  /** Has the flights drawn, from the top unless the traveller is to keep his place in the list. */
  render(keepsPlace = false): void {
    this.changed.next({ keepsPlace });
  }
}

function getNoMoreDataDesc(day: string, goFlight?: FlightSegmentEntity): string {
  if (!goFlight) return flightListNotices.nothingFound;
  const earliest = minuteOf(earliestReturnTime(goFlight));
  return dayOf(earliest) === day ? flightListNotices.noFlightsAfter(earliest) : flightListNotices.noFlights;
}
