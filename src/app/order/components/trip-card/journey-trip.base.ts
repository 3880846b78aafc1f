import { Directive, EventEmitter, Input, OnChanges, Output, inject } from '@angular/core';
import airplane from '@icons/airplane.svg';
import train from '@icons/train.svg';
import { addIcons } from '@app/core/icons';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { clockText, dateText, dayShiftText, longDateText } from '@app/shared/calendar/date-texts';
import { OrderInsuranceEntity, OrderTripEntity, TripInsuranceProduct } from '../../models/order.models';
import { JourneyView, boughtInsurancesOf, getOrderInsurad } from './trip-views';

addIcons({ airplane, train });

export interface ShowInsuranceEvent {
  p: TripInsuranceProduct;
  trip: OrderTripEntity;
  evt: Event;
}

export interface PayInsuranceEvent {
  evt: Event;
  key?: string;
  tradeNo: string;
}

/** A coming flight or train, with the insurances that can still be bought or paid for it. */
@Directive()
export abstract class JourneyTripBase implements OnChanges {
  @Input() trip?: OrderTripEntity;
  @Input() isShowInsurance = false;
  @Output() readonly showInsuranceEvt = new EventEmitter<ShowInsuranceEvent>();
  @Output() readonly payInsuranceEvt = new EventEmitter<PayInsuranceEvent>();

  protected view?: JourneyView;
  protected startHHmm = '';
  protected endHHmm = '';
  protected dayShift = '';
  protected orderInsurad?: OrderInsuranceEntity;
  protected boughtInsurances: OrderInsuranceEntity[] = [];
  private readonly calendarService = inject(CalendarService);

  // Computed on each access, because "today" becomes "yesterday" at midnight.
  protected get startDate(): string {
    const date = dateText(this.trip?.StartTime);
    return date && `${longDateText(date)} ${this.calendarService.getDescOfDate(date, this.trip?.IsInternational)}`;
  }

  protected abstract viewOf(trip: OrderTripEntity): JourneyView;

  ngOnChanges(): void {
    const { trip } = this;
    this.view = trip && this.viewOf(trip);
    this.startHHmm = clockText(trip?.StartTime);
    this.endHHmm = clockText(trip?.EndTime);
    this.dayShift = dayShiftText(trip?.StartTime, trip?.EndTime);
    this.orderInsurad = getOrderInsurad(trip);
    this.boughtInsurances = this.isShowInsurance ? boughtInsurancesOf(trip) : [];
  }

  protected onShowSelectedInsurance(p: TripInsuranceProduct, trip: OrderTripEntity, evt: Event): void {
    evt.stopPropagation();
    this.showInsuranceEvt.emit({ p, trip, evt });
  }

  protected payInsurance(key: string | undefined, tradeNo: string, evt: Event): void {
    evt.stopPropagation();
    this.payInsuranceEvt.emit({ evt, key, tradeNo });
  }
}
