import { Component, inject } from '@angular/core';
import airplane from '@icons/airplane.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { injectOpenPage } from '@app/core/routing/open-page';
import { weekDayName } from '@app/shared/calendar/days';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightDynamicService } from '../../flight-dynamic.service';
import { flightList } from '../../flight-list';
import { FlightView } from '../../flight-status';

/** The flights of a day between two airports, with their states. */
@Component({
  selector: 'app-flight-dynamic-list',
  templateUrl: './flight-dynamic-list.page.html',
  styleUrls: ['./flight-dynamic-list.page.scss', '../../status-tones.scss'],
  imports: [PAGE_CONTROLS],
})
export class FlightDynamicListPage {
  private readonly service = inject(FlightDynamicService);
  private readonly openPage = injectOpenPage();

  protected readonly airplane = airplane;
  protected readonly captions = ['航班', '计划起飞', '实际起飞', '乘机楼', '计划到达', '实际到达', '状态'];
  protected readonly search = this.service.getSearchDynamicModel();
  protected readonly weekName = this.search.Date ? weekDayName(AppHelper.getDate(this.search.Date).getDay()) : '';
  protected readonly flights = flightList((isBackground) => {
    const { fromCity, toCity } = this.search;
    if (!fromCity || !toCity) return undefined;
    // This request needs the codes of the chosen places. The codes in the search are those of their cities.
    const search = { ...this.search, FromAirport: fromCity.Code, ToAirport: toCity.Code };
    return this.service.getFlightDynamicList(search, isBackground);
  });
  private isReturn = false;

  constructor() {
    void this.flights.refresh();
  }

  /** Reloads the list when the user returns to it. The first time, the constructor has already started the request. */
  ionViewWillEnter(): void {
    if (this.isReturn && !this.flights.isLoading) void this.flights.renew();
    this.isReturn = true;
  }

  protected onFlightDetails({ FlightNumber }: FlightView): void {
    const { Date, fromCity, toCity } = this.search;
    const distinguish = `${fromCity?.CityName},${toCity?.CityName}`;
    this.openPage('flight-dynamic-info', { flightNo: FlightNumber, FlightNumber, Date, distinguish });
  }
}
