import { Component, Input, OnChanges } from '@angular/core';
import business from '@icons/business.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { HotelPaymentType } from '@app/order/models/order-status.models';
import { dateText } from '@app/shared/calendar/date-texts';
import { calcNights } from '../../booking/room-prices';
import { HotelPassengerBookInfo } from '../../hotel.models';
import { getBreakfast } from '../../rules/room-plans';
import { getBedType, getRoomArea } from '../../rules/rooms';

addIcons({ business });

const PAYMENTS: Record<number, string> = {
  [HotelPaymentType.SelfPay]: '现付',
  [HotelPaymentType.Prepay]: '预付',
  [HotelPaymentType.Settle]: '月付',
};

/** A guest's hotel, nights and room, on the booking page of the default style. */
@Component({
  selector: 'app-stay-card',
  template: `
    <h4><ion-icon name="business" aria-hidden="true" />{{ bookInfo.bookInfo?.hotelEntity?.Name }}</h4>
    <p>{{ datesLabel }}</p>
    <div class="dates">
      <b class="ui-num">{{ checkIn }}</b>
      <span class="ui-tag">共{{ nights }}晚</span>
      <b class="ui-num">{{ checkOut }}</b>
    </div>
    <div class="ui-facts">
      @for (fact of facts; track $index) {
        <span>{{ fact }}</span>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--ui-gap-4);
    }
    h4 {
      display: flex;
      gap: var(--ui-gap-2);
      margin: 0;
      font-size: var(--ui-text-lg);
      font-weight: 600;
      line-height: 1.4;
    }
    ion-icon {
      flex: none;
      margin-top: 2px;
      font-size: 20px;
      color: var(--ion-color-primary);
    }
    p {
      margin: var(--ui-gap-3) 0 0;
      font-size: var(--ui-text-xs);
      color: var(--ui-text-2);
    }
    .dates {
      display: flex;
      align-items: center;
      justify-content: space-between;
      font-size: clamp(var(--ui-text-lg), 5.5 * var(--ui-app-width) / 100, var(--ui-text-xl));
    }
    .ui-facts {
      margin-top: var(--ui-gap-2);
      font-size: var(--ui-text-sm);
    }
  `,
  imports: [IonIcon],
})
export class StayCardComponent implements OnChanges {
  @Input({ required: true }) bookInfo!: HotelPassengerBookInfo;
  @Input() datesLabel = '入离日期';

  protected checkIn = '';
  protected checkOut = '';
  protected nights?: number;
  protected facts: unknown[] = [];

  ngOnChanges(): void {
    const { hotelRoom: room, roomPlan: plan = {} } = this.bookInfo.bookInfo ?? {};
    const breakfast = getBreakfast(plan);
    const isDescribed = breakfast || getBedType(room)?.Description || getRoomArea(room)?.Description;
    this.checkIn = dateText(plan.BeginDate);
    this.checkOut = dateText(plan.EndDate);
    this.nights = calcNights(plan);
    this.facts = [room?.Name, breakfast, isDescribed && PAYMENTS[Number(plan.PaymentType)]].filter(Boolean);
  }
}
