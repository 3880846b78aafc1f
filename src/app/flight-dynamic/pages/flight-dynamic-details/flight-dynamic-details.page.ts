import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightStatusCardComponent } from '../../components/flight-status-card.component';
import { FlightDynamicService } from '../../flight-dynamic.service';
import { flightList } from '../../flight-list';
import { FlightView, timeWindowOf } from '../../flight-status';

/** Lists the flights with one flight number on the searched day. */
@Component({
  selector: 'app-flight-dynamic-details',
  templateUrl: './flight-dynamic-details.page.html',
  styles: `
    p {
      margin: var(--ui-gap-1) 0 0;
      color: var(--ui-text-2);
      text-align: center;
    }
  `,
  imports: [PAGE_CONTROLS, FlightStatusCardComponent],
})
export class FlightDynamicDetailsPage {
  private readonly service = inject(FlightDynamicService);
  private readonly openPage = injectOpenPage();

  protected flightNo = '';
  protected date?: string;
  protected readonly flights = flightList((isBackground) =>
    this.date && this.flightNo
      ? this.service.getFlightDynamicDetails(this.date, this.flightNo, isBackground)
      : undefined,
  );

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => {
        this.flightNo = query.get('flightNo')?.toUpperCase() ?? '';
        this.date = query.get('Date') ?? this.service.getSearchDynamicModel().Date;
        void this.flights.refresh();
      });
  }

  protected onSelectFlight(flight: FlightView): void {
    this.openPage('flight-dynamic-info', { flightNum: this.flightNo, Date: this.date, ...timeWindowOf(flight) });
  }
}
