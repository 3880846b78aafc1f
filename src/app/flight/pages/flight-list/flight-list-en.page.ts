import { Component, OnInit } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { DaysCalendarComponent } from '@app/shared/calendar/day-strip/days-calendar.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { englishRowTexts } from '../../components/flight-row.texts';
import { FlightSegmentItemEnComponent } from '../../components/flight-segment-item/flight-segment-item-en.component';
import { flyFilterTexts } from '../../components/fly-filter/fly-filter.texts';
import { FlightSegmentEntity } from '../../models/flight.models';
import { cabinTypeName } from '../../pipes/cabin-type.pipe';
import { goEntryOf, returnEntryOf } from '../../rules/flight-entries';
import { FilterLabels } from '../../rules/flight-filter';
import { cabinsByPrice } from '../../rules/flight-list';
import { minuteOf } from '../../page-parts/list/flight-column';
import { FlightListBodyComponent } from '../../page-parts/list/flight-list-body.component';
import { FlightListToolbarComponent } from '../../page-parts/list/flight-list-toolbar.component';
import { FlightListBasePage } from './flight-list.base';
import { flightListNotices, flightListTexts } from '../../page-parts/list/flight-list.texts';

/** The English flight list. It has a summary line and a button to book the cheapest fare, and ignores the list's time-out. */
@Component({
  selector: 'app-flight-list',
  templateUrl: './flight-list-en.page.html',
  styleUrls: ['../../../shared/long-list-host.scss', './flight-list-en.page.scss'],
  imports: [
    PAGE_CONTROLS,
    DaysCalendarComponent,
    FlightListBodyComponent,
    FlightListToolbarComponent,
    FlightSegmentItemEnComponent,
  ],
})
export class FlightListEnPage extends FlightListBasePage implements OnInit {
  readonly langOpt = { ...englishRowTexts, ...flightListTexts.english };
  goAndBackFlightDateTime = { goArrivalDateTime: '', backTakeOffDateTime: '' };

  protected override readonly hasTimeout = false;
  protected override readonly filterSheet = { langOpt: flyFilterTexts.english, cssClass: 'ui-sheet is-unshaded' };
  protected override readonly filterLabels: FilterLabels = {
    cabin: ({ TypeName }) => cabinTypeName(TypeName)?.replace('class', '').trim(),
    airline: ({ Airline, AirlineName }) => (LanguageHelper.isEn ? Airline : AirlineName),
  };

  override ngOnInit(): void {
    super.ngOnInit();
    this.follow(this.flightService.getPassengerBookInfoSource(), (entries) => {
      this.goAndBackFlightDateTime = {
        goArrivalDateTime: minuteOf(goEntryOf(entries)?.bookInfo?.flightSegment?.ArrivalTime),
        backTakeOffDateTime: minuteOf(returnEntryOf(entries)?.bookInfo?.flightSegment?.TakeoffTime),
      };
    });
  }

  onBookLowestSegment(event: Event, flight: FlightSegmentEntity): Promise<void> {
    event.stopPropagation();
    event.preventDefault();
    return this.withFares(flight, async () => {
      // The fares of this flight are new, but the outbound flight may have been chosen long ago.
      if (this.flightService.checkIfTimeout(flight)) return this.onTimedOut();
      const cabins = cabinsByPrice(flight.Cabins);
      const cabin = cabins.find(({ SalesPrice }) => Number(SalesPrice) === Number(flight.LowestFare)) ?? cabins[0];
      if (!cabin || !(await this.ensurePassenger())) return;
      const { isProcessOk } = await this.pageScope.keep(this.flightService.addOrReplaceSegmentInfo(cabin, flight));
      if (isProcessOk) await this.onShowSelectedInfos();
    });
  }

  onShowSelectedInfos(): Promise<void> {
    return this.goOn(() => this.flightService.showSelectedBookInfosPage());
  }

  private async ensurePassenger(): Promise<boolean> {
    if (!this.selectedPassengersNumbers) await this.pageScope.keep(this.flightService.initSelfBookTypeBookInfos());
    if (this.selectedPassengersNumbers) return true;
    await AppHelper.alert(flightListNotices.addPassengerFirst);
    await this.onSelectPassenger();
    return false;
  }
}
