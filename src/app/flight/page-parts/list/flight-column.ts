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

  /** `goFlightOf` returns the outbound flight, if the flights of this list must leave after its arrival. */
  constructor(private readonly goFlightOf: () => FlightSegmentEntity | undefined) {}

  clear(state: 'loading' | 'failed'): void {
    this.state = state;
    this.vmFlights = [];
    this.render();
  }

  /** Sets the flights that pass the filter. `offered` contains all flights of this day. Call `render` to draw them. */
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

  /** Draws the flights, and scrolls to the top unless `keepsPlace` is set. */
  render(keepsPlace = false): void {
    this.changed.next({ keepsPlace });
  }
}

function getNoMoreDataDesc(day: string, goFlight?: FlightSegmentEntity): string {
  if (!goFlight) return flightListNotices.nothingFound;
  const earliest = minuteOf(earliestReturnTime(goFlight));
  return dayOf(earliest) === day ? flightListNotices.noFlightsAfter(earliest) : flightListNotices.noFlights;
}
