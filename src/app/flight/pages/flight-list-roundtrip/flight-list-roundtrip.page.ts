import { Component } from '@angular/core';
import { DaysCalendarComponent } from '@app/shared/calendar/day-strip/days-calendar.component';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightSegmentItemDfComponent } from '../../components/flight-segment-item/flight-segment-item-df.component';
import { FlightColumn } from '../../page-parts/list/flight-column';
import { FlightColumnComponent } from '../../page-parts/list/flight-column.component';
import { FlightListToolbarComponent } from '../../page-parts/list/flight-list-toolbar.component';
import { FlightListBasePage } from '../flight-list/flight-list.base';
import { flightListTexts } from '../../page-parts/list/flight-list.texts';
import { Drag, isSwipe, shiftOf } from './column-drag';

/** Two columns of 92 % are 84 % wider than the screen. */
const BACK_COLUMN_SHIFT = -84;

/** All flights of the day, and those that can follow the chosen outbound flight. */
@Component({
  selector: 'app-flight-list-roundtrip',
  templateUrl: './flight-list-roundtrip.page.html',
  styleUrls: ['../../../shared/long-list-host.scss', './flight-list-roundtrip.page.scss'],
  imports: [
    PAGE_CONTROLS,
    DaysCalendarComponent,
    FlightColumnComponent,
    FlightListToolbarComponent,
    SortBarComponent,
    FlightSegmentItemDfComponent,
  ],
})
export class FlightListRoundTripPage extends FlightListBasePage {
  readonly langOpt = flightListTexts.chinese;
  readonly backList = new FlightColumn(() => this.goFlight);
  isOpenGoTrip = true;

  protected override readonly columns = [this.list, this.backList];
  private start = { x: 0, y: 0 };
  private drag?: Drag;

  get shift(): number {
    return (
      (this.isOpenGoTrip ? 0 : BACK_COLUMN_SHIFT) + (this.drag ? shiftOf(this.drag, document.body.clientWidth) : 0)
    );
  }

  doRefreshBackTrips(loadDataFromServer: boolean, keepSearchCondition: boolean): Promise<void> {
    return this.refresh([this.backList], loadDataFromServer, keepSearchCondition);
  }

  onTouchStart({ touches }: TouchEvent): void {
    this.start = { x: touches[0].pageX, y: touches[0].pageY };
  }

  onTouchMove({ touches }: TouchEvent): void {
    this.drag = { dx: touches[0].pageX - this.start.x, dy: touches[0].pageY - this.start.y };
  }

  onTouchEnd(): void {
    if (this.drag && isSwipe(this.drag)) this.isOpenGoTrip = this.drag.dx > 0;
    this.drag = undefined;
  }

  protected override orderBy(tab: 'time' | 'price'): void {
    super.orderBy(tab);
    if (!this.isOpenGoTrip) this.backList.render();
  }
}
