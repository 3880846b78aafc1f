import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** A fixed sample of a cabin choice, which the page of a selected international trip links to. It books nothing. */
@Component({
  selector: 'app-choose-flight-seat',
  templateUrl: './choose-flight-seat.page.html',
  imports: [PAGE_CONTROLS],
})
export class ChooseFlightSeatPage {}
