import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightStatusCardComponent } from '../../components/flight-status-card.component';
import { FlightDynamicService } from '../../flight-dynamic.service';
import { flightList } from '../../flight-list';
import { FlightView, timeWindowOf } from '../../flight-status';
import { injectOpenFlightPage } from '../../open-flight-page';

/** A flight, and the one that its aircraft flies before it. */
@Component({
  selector: 'app-flight-dynamic-preorder',
  templateUrl: './flight-dynamic-preorder.page.html',
  styleUrl: './flight-dynamic-preorder.page.scss',
  imports: [PAGE_CONTROLS, FlightStatusCardComponent],
})
export class FlightDynamicPreorderPage {
  private readonly service = inject(FlightDynamicService);
  private readonly openPage = injectOpenFlightPage();
  private query: Params = {};

  protected readonly current = flightList((isBackground) =>
    this.ask(isBackground, this.query['FlightDateTime'], this.query['FlightNumber']),
  );
  protected readonly previous = flightList((isBackground) => {
    const { PreviousFlightDate, PreviousFlightNumber, preDepCity, preArrCity } = this.query;
    return this.ask(isBackground, PreviousFlightDate, PreviousFlightNumber)?.then((flights) =>
      flights.filter(({ FromAirport, ToAirport }) => FromAirport === preDepCity && ToAirport === preArrCity),
    );
  });

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        this.query = query;
        void this.previous.refresh();
        void this.current.refresh();
      });
  }

  // Pass each flight's own day: the search may be for another day, and the previous flight may be from the evening before.
  protected onSelectPresent(flight: FlightView): void {
    this.openStatus(flight, { flightNum: flight.FlightNumber, Date: this.query['FlightDateTime'] });
  }

  protected onSelectFlight(flight: FlightView): void {
    this.openStatus(flight, { flightNoN: flight.FlightNumber, Date: this.query['PreviousFlightDate'] });
  }

  private openStatus(flight: FlightView, query: Params): void {
    this.openPage('flight-dynamic-info', flight.FlightNumber, { ...query, ...timeWindowOf(flight) });
  }

  private ask(isBackground: boolean, date?: string, number?: string) {
    return date && number ? this.service.getFlightDynamicDetails(date, number, isBackground) : undefined;
  }
}
