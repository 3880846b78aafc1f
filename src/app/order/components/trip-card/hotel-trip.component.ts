import { Component, Directive, Input, OnChanges } from '@angular/core';
import bed from '@icons/bed.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable } from '@app/core/language/text-table';
import { dateText } from '@app/shared/calendar/date-texts';
import { OrderTripEntity } from '../../models/order.models';

addIcons({ bed });

const hotelTripTexts = textTable(
  { product: '酒店', stay: (begin: string, end: string) => `日期：${begin}~${end}`, number: '订单编号：' },
  { product: 'Hotel', stay: (begin, end) => `${begin}至${end}`, number: 'Order No.:' },
);

/** A coming hotel stay. */
@Directive()
export abstract class HotelTripBase implements OnChanges {
  @Input() trip?: OrderTripEntity;

  protected abstract readonly langOpt: typeof hotelTripTexts.chinese;
  protected abstract readonly isGuestFirst: boolean;
  protected stay = '';

  ngOnChanges(): void {
    this.stay = this.langOpt.stay(dateText(this.trip?.StartTime), dateText(this.trip?.EndTime));
  }
}

@Component({
  selector: 'app-hotel-trip',
  templateUrl: './hotel-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class HotelTripComponent extends HotelTripBase {
  protected readonly langOpt = hotelTripTexts.chinese;
  protected readonly isGuestFirst = false;
}

@Component({
  selector: 'app-hotel-trip_en',
  templateUrl: './hotel-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class HotelTripEnComponent extends HotelTripBase {
  protected readonly langOpt = hotelTripTexts.english;
  protected readonly isGuestFirst = true;
}
