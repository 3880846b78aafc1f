import { inject } from '@angular/core';
import { RequestEntity } from '@app/core/api/request.entity';
import { LatestRequest } from '@app/core/async/latest-request';
import { Timers } from '@app/core/async/timers';
import { LanguageHelper } from '@app/core/language/language-helper';
import { UpcomingTrip } from '@app/tmc/models/home.models';
import { TmcService } from '@app/tmc/tmc.service';
import { calcDayFormat } from './countdown-text';

const SECOND = 1000;

/** The user's next trips and the time that is left until each. */
export class UpcomingTrips {
  tripList: UpcomingTrip[] = [];
  /** True after the first response or failure. Before that, content below the trips would move when they appear. */
  areKnown = false;

  private readonly tmcService = inject(TmcService);
  private readonly request = new LatestRequest();
  private readonly countdown = new Timers();
  private loadedAt = 0;
  private isPaused = false;

  get isLoading(): boolean {
    return this.request.isLoading;
  }

  /**
   * The displayed trips stay until the response arrives, so that the page does not jump. They also stay if the request fails,
   * because a user who is offline in a station needs them. Resolves like `LatestRequest.run`.
   */
  async loadTripList(marks?: Partial<RequestEntity>): Promise<boolean | undefined> {
    if (this.isLoading) return undefined;
    return this.request.run(
      async () => (this.tmcService.checkShouldAndHasSelectTmc() ? this.tmcService.getTripList(marks) : []),
      (trips) => this.show(trips),
      () => (this.areKnown = true),
    );
  }

  clear(): void {
    this.request.cancel();
    this.show([]);
    this.areKnown = false;
  }

  setPaused(isPaused: boolean): void {
    this.isPaused = isPaused;
    this.restartCountdown();
  }

  private show(trips: UpcomingTrip[]): void {
    this.tripList = trips;
    this.areKnown = true;
    this.loadedAt = Date.now();
    this.restartCountdown();
  }

  private restartCountdown(): void {
    this.countdown.cancelAll();
    if (!this.isPaused) this.countdown.every(SECOND, () => this.tick());
    this.tick();
  }

  // Read from the clock: phones stop timers while the app is in the background.
  private tick(): void {
    const passed = Math.round((Date.now() - this.loadedAt) / SECOND);
    const { isEn } = LanguageHelper;
    const journeys = this.tripList.filter(({ Type }) => Type !== 'Hotel');
    for (const trip of journeys) trip.displayTimeName = calcDayFormat(trip.Second - passed, isEn);
    if (!journeys.some((trip) => trip.displayTimeName)) this.countdown.cancelAll();
  }
}
