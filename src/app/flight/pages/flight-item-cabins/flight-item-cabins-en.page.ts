import { Component, inject } from '@angular/core';
import { PolicyKeyComponent } from '@app/booking/components/policy-key/policy-key.component';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { flightRowTexts } from '../../components/flight-row.texts';
import { FlyListItemComponent } from '../../components/fly-list-item/fly-list-item.component';
import { CabinListComponent } from '../../page-parts/cabins/cabin-list.component';
import { FlightItemCabinsBasePage } from './flight-item-cabins.base';

/** The English cabins page. */
@Component({
  selector: 'app-flight-item-cabins_en',
  templateUrl: './flight-item-cabins-en.page.html',
  styles: `
    h2 {
      margin: 0 0 var(--ui-gap-3);
      font-size: var(--ui-text-lg);
      font-weight: 600;
    }
    .ui-section {
      min-height: 32px;
      font-size: var(--ui-text-md);
    }
  `,
  imports: [PAGE_CONTROLS, CabinListComponent, FlyListItemComponent, PolicyKeyComponent],
})
export class FlightItemCabinsEnPage extends FlightItemCabinsBasePage {
  readonly langOpt = flightRowTexts.english;
  protected title = '';
  private readonly calendarService = inject(CalendarService);

  protected override getPolicyCabins(): void {
    super.getPolicyCabins();
    this.title = this.getMothDay();
  }

  private getMothDay(): string {
    if (!this.vmFlightSegment) return '';
    const day = this.calendarService.getMoment(0, this.vmFlightSegment.TakeoffTime);
    return `${day.format('MM月DD日')} ${this.calendarService.generateDayModel(day).dayOfWeekName} `;
  }
}
