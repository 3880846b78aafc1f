import dayjs from 'dayjs/esm';
import { Subject } from 'rxjs';
import { Timers } from '@app/core/async/timers';
import { FlightSegmentEntity } from '../../models/flight.models';
import { withLowestPrices } from '../../rules/flight-list';
import { canFollow, dayOf, earliestReturnTime } from '../../rules/flight-times';
import { flightListNotices } from './flight-list.texts';

const FIRST_SCREEN = 8;
const ROWS_PER_FRAME = 36;

export const minuteOf = (time?: string | number) => (time ? dayjs(time).format('YYYY-MM-DD HH:mm') : '');

/** One list of flights on screen. A slow phone draws its first screenful at once and the rest in later frames. */
export class FlightColumn {
  state: 'loading' | 'failed' | 'ready' = 'loading';
  flights: FlightSegmentEntity[] = [];
  /** Those of `flights` that are drawn so far. */
  rows: FlightSegmentEntity[] = [];
  recommended?: FlightSegmentEntity;
  emptyText = '';
  /** Emits when the list begins anew and should be seen from its top. */
  readonly restarted = new Subject<void>();
  private readonly timers = new Timers();

  /** `goFlightOf` names the flight that those of this list must be able to follow, if any. */
  constructor(private readonly goFlightOf: () => FlightSegmentEntity | undefined) {}

  clear(state: 'loading' | 'failed'): void {
    this.state = state;
    this.restart([]);
  }

  fill(offered: FlightSegmentEntity[], day = ''): void {
    const goFlight = this.goFlightOf();
    this.state = 'ready';
    this.flights = withLowestPrices(offered.filter((flight) => canFollow(flight, goFlight)));
    this.emptyText = getNoMoreDataDesc(day, goFlight);
    this.recommended = undefined;
  }

  recommendCheapest(): void {
    const cheapest = this.flights.filter((flight) => flight.isLowestPrice);
    this.recommended = cheapest.length === 1 ? cheapest[0] : undefined;
  }

  restart(flights = this.flights): void {
    this.flights = flights;
    this.rows = [];
    this.recommended = undefined;
    this.restarted.next();
    this.draw();
  }

  /** Starts with as many rows as there are already, so that the traveller keeps his place. */
  draw(count = Math.max(this.rows.length, FIRST_SCREEN)): void {
    this.timers.cancelAll();
    const rows = (this.rows = this.flights.slice(0, count));
    if (count >= this.flights.length) return;
    // A timer set within a frame runs after that frame has been painted.
    requestAnimationFrame(() => {
      if (this.rows === rows) this.timers.after(0, () => this.draw(count + ROWS_PER_FRAME));
    });
  }
}

function getNoMoreDataDesc(day: string, goFlight?: FlightSegmentEntity): string {
  if (!goFlight) return flightListNotices.nothingFound;
  const earliest = minuteOf(earliestReturnTime(goFlight));
  return dayOf(earliest) === day ? flightListNotices.noFlightsAfter(earliest) : flightListNotices.noFlights;
}
