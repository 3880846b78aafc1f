import { Component } from '@angular/core';
import { DaysCalendarComponent } from '@app/shared/calendar/day-strip/days-calendar.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightSegmentItemDfComponent } from '../../components/flight-segment-item/flight-segment-item-df.component';
import { FlightListBodyComponent } from '../../page-parts/list/flight-list-body.component';
import { FlightListToolbarComponent } from '../../page-parts/list/flight-list-toolbar.component';
import { FlightListBasePage } from './flight-list.base';
import { flightListTexts } from '../../page-parts/list/flight-list.texts';

/** The flight list of the Chinese and the default style. */
@Component({
  selector: 'app-flight-list',
  templateUrl: './flight-list.page.html',
  styleUrl: '../../../shared/long-list-host.scss',
  imports: [
    PAGE_CONTROLS,
    DaysCalendarComponent,
    FlightListBodyComponent,
    FlightListToolbarComponent,
    FlightSegmentItemDfComponent,
  ],
})
export class FlightListPage extends FlightListBasePage {
  readonly langOpt = flightListTexts.chinese;
}
