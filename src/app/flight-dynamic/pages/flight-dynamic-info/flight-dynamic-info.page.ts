import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params } from '@angular/router';
import share from '@icons/share-social-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RouteNamesQuery, TimeWindowQuery } from '../../flight-dynamic.models';
import { FlightDynamicService } from '../../flight-dynamic.service';
import { flightList } from '../../flight-list';
import { FlightView, dayIn, statusOf, statusQueryOf } from '../../flight-status';
import { injectOpenFlightPage } from '../../open-flight-page';

/** The state of one flight, leg by leg. */
@Component({
  selector: 'app-flight-dynamic-info',
  templateUrl: './flight-dynamic-info.page.html',
  styleUrl: './flight-dynamic-info.page.scss',
  imports: [PAGE_CONTROLS],
})
export class FlightDynamicInfoPage {
  private readonly service = inject(FlightDynamicService);
  private readonly openPage = injectOpenFlightPage();
  private request?: RouteNamesQuery | TimeWindowQuery;

  protected readonly share = share;
  protected planeNo = '';
  protected readonly flights = flightList((isBackground) => {
    const { request, service } = this;
    if (!request) return undefined;
    return 'distinguish' in request
      ? service.getFlightDynamicDetail(request, isBackground)
      : service.getFlightDynamicDetailes(request, isBackground);
  });

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe((query) => this.load(query));
  }

  protected get status() {
    return statusOf(this.flights.items, !!this.request && 'distinguish' in this.request);
  }

  protected customPopoverOptions(): void {
    AppHelper.alert('未开通此功能');
  }

  protected onPreorder(flight: FlightView): void {
    this.openPage('flight-dynamic-preorder', flight.FlightNumber, {
      PreviousFlightDate: dayIn(flight.PreviousFlightDate),
      PreviousFlightNumber: flight.PreviousFlightNumber,
      FlightDateTime: dayIn(flight.Date) || this.request?.Date,
      FlightNumber: flight.FlightNumber,
      preDepCity: flight.PreviousFromAirport,
      preArrCity: flight.PreviousToAirport,
    });
  }

  private load(query: Params): void {
    const request = statusQueryOf(query, this.service.getSearchDynamicModel());
    // Remove the previous flight, so that it is not shown under the new number until the response arrives.
    if (JSON.stringify(request) !== JSON.stringify(this.request)) this.flights.clear();
    this.request = request;
    this.planeNo = query['flightNo'] || query['flightNum'] || query['flightNoN'] || query['FlightNumber'] || '';
    void this.flights.refresh();
  }
}
