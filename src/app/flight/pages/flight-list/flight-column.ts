import dayjs from 'dayjs/esm';
import { Subject } from 'rxjs';
import { Timers } from '@app/core/async/timers';
import { FlightSegmentEntity } from '../../models/flight.models';
import { withLowestPrices } from '../../rules/flight-list';
import { canFollow, dayOf, earliestReturnTime } from '../../rules/flight-times';
import { flightListNotices } from './flight-list.texts';

const FIRST_SCREEN = 7;
const ROWS_PER_FRAME = 24;

export const minuteOf = (time?: string | number) => (time ? dayjs(time).format('YYYY-MM-DD HH:mm') : '');

/** One list of flights on screen. A slow phone draws its first screenful at once and the rest in later frames. */
export class FlightColumn {
  state: 'loading' | 'failed' | 'ready' = 'loading';
  flights: FlightSegmentEntity[] = [];
  /** What is drawn so far. */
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
    this.flights = [];
    this.restart();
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

  /** Shows the list from its top; the rows further down follow. */
  restart(): void {
    this.restarted.next();
    this.drawUpTo(FIRST_SCREEN);
  }

  /** Renews every row at once, since the traveller may be anywhere in the list. */
  redraw(): void {
    this.drawUpTo(Math.max(this.rows.length, FIRST_SCREEN));
  }

  private drawUpTo(count: number): void {
    this.timers.cancelAll();
    const isComplete = count >= this.flights.length;
    // Rows out of sight keep their old flights until their turn: refilling a row costs far less than making one.
    const waiting = isComplete ? [] : this.rows.slice(count);
    const rows = (this.rows = [...this.flights.slice(0, count), ...waiting]);
    if (isComplete) return;
    // A timer set within a frame runs after that frame has been painted.
    requestAnimationFrame(() => {
      if (this.rows === rows) this.timers.after(0, () => this.drawUpTo(count + ROWS_PER_FRAME));
    });
  }
}

function getNoMoreDataDesc(day: string, goFlight?: FlightSegmentEntity): string {
  if (!goFlight) return flightListNotices.nothingFound;
  const earliest = minuteOf(earliestReturnTime(goFlight));
  return dayOf(earliest) === day ? flightListNotices.noFlightsAfter(earliest) : flightListNotices.noFlights;
}
