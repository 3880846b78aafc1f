import { Component, EventEmitter, Input, Output } from '@angular/core';
import callOutline from '@icons/call-outline.svg';
import locationOutline from '@icons/location-outline.svg';
import mapOutline from '@icons/map-outline.svg';
import { PolicyKeyComponent } from '@app/booking/components/policy-key/policy-key.component';
import { addIcons } from '@app/core/icons';
import { dial } from '@app/shared/links/dial';
import { figure } from '@app/shared/optional-parts';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { HotelEntity } from '../../hotel.models';
import { nameOnPages } from '../../rules/hotel-info';
import { Stay } from '../../rules/stay';
import { HotelStarsComponent } from '../hotel-stars/hotel-stars.component';
import { StayRowComponent, StayTexts } from '../stay-row/stay-row.component';

addIcons({ callOutline, locationOutline, mapOutline });

export type Look = 'base' | 'default' | 'english';

export interface HotelSummaryTexts extends StayTexts {
  score(grade: string): string;
  noScore: string;
  phone: string;
  search: string;
}

/** The card with the hotel and the searched nights, and the legend of the plans' colours. */
@Component({
  selector: 'app-hotel-summary',
  templateUrl: './hotel-summary.component.html',
  styleUrl: './hotel-summary.component.scss',
  imports: [PAGE_CONTROLS, HotelStarsComponent, PolicyKeyComponent, StayRowComponent],
})
export class HotelSummaryComponent {
  @Input({ required: true }) langOpt!: HotelSummaryTexts;
  @Input({ required: true }) look!: Look;
  @Input({ required: true }) stay!: Stay;
  @Input() hotel?: HotelEntity;
  @Input() stars: readonly number[] = [];
  @Input() isLoading = false;
  @Input() hasMap = false;
  @Input() hasWeekDays = true;
  @Output() readonly openMap = new EventEmitter<void>();
  @Output() readonly openCalendar = new EventEmitter<void>();
  @Output() readonly searchAgain = new EventEmitter<void>();

  protected readonly figure = figure;
  protected readonly nameOnPages = nameOnPages;

  protected onCall(): Promise<void> {
    return dial(this.hotel?.Phone);
  }
}
