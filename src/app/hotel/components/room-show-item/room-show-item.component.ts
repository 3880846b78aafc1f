import { Component, EventEmitter, Input, OnChanges, Output, inject } from '@angular/core';
import dayjs from 'dayjs/esm';
import { variablesOf } from '@app/core/models/base.models';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { dateText } from '@app/shared/calendar/date-texts';
import { calcNights } from '../../booking/room-prices';
import { brokenRulesOf, isRoomPlanFreeBook } from '../../booking/room-terms';
import { HotelPassengerBookInfo, RoomEntity, RoomPlanEntity } from '../../hotel.models';
import { nameOnPages } from '../../rules/hotel-info';
import { getBreakfast } from '../../rules/room-plans';
import { areaText, getBedType, getCapacity, getFloor, getRoomArea } from '../../rules/rooms';
import { roomShowItemTexts } from './room-show-item.texts';

function roomFeatures(room: RoomEntity | undefined, plan: RoomPlanEntity): string[] {
  const [bed, capacity, area, floor] = [getBedType, getCapacity, getRoomArea, getFloor].map((read) =>
    String(read(room)?.Description ?? ''),
  );
  return [
    bed,
    capacity && `可住${capacity}人`,
    String(getBreakfast(plan) || ''),
    areaText(area, '㎡'),
    floor && (floor.includes('层') ? floor : `${floor}层`),
  ].filter(Boolean);
}

/** One guest's chosen room. The page provides the card around it, and shows the guest's preferences below. */
@Component({
  selector: 'app-room-show-item',
  templateUrl: './room-show-item.component.html',
  styleUrl: './room-show-item.component.scss',
})
export class RoomShowItemComponent implements OnChanges {
  @Input({ required: true }) bookInfo!: HotelPassengerBookInfo;
  @Input() disabledEdit = false;
  @Input() showRules = true;
  @Input() hotelLabel?: string;
  /** The dates are a button only for a page that listens. */
  @Output() readonly changeDate = new EventEmitter<HotelPassengerBookInfo>();
  @Output() readonly showPriceDetailEvt = new EventEmitter<HotelPassengerBookInfo>();
  @Output() readonly showRoomDetail = new EventEmitter<HotelPassengerBookInfo>();

  protected readonly langOpt = roomShowItemTexts.chinese;
  protected readonly nameOnPages = nameOnPages;
  protected plan: RoomPlanEntity = {};
  protected days: { date: string; description: string }[] = [];
  protected nights?: number;
  protected hasTotal = false;
  protected items: string[] = [];
  protected rules = '';
  protected freebookObj?: { CompanyPayAmount?: number | string; SelfPayAmount?: number | string };
  private readonly calendarService = inject(CalendarService);

  ngOnChanges(): void {
    const { hotelRoom, roomPlan: plan = {} } = this.bookInfo.bookInfo ?? {};
    this.plan = plan;
    this.days = [plan.BeginDate, plan.EndDate].map(dateText).map((day) => ({
      date: day && dayjs(day).format(this.langOpt.dateFormat),
      // The room may be abroad, so "today" depends on the phone's time zone.
      description: day && this.calendarService.getDescOfDate(day, true),
    }));
    this.nights = calcNights(plan);
    this.hasTotal = !!Number(plan.TotalAmount);
    this.items = roomFeatures(hotelRoom, plan).map(this.langOpt.fact);
    this.rules = this.showRules ? brokenRulesOf(plan).join(',') : '';
    this.freebookObj = isRoomPlanFreeBook(plan) && !this.langOpt.isEnglish ? variablesOf(plan) : undefined;
  }
}

@Component({
  selector: 'app-room-show-item_en',
  templateUrl: './room-show-item.component.html',
  styleUrl: './room-show-item.component.scss',
})
export class RoomShowItemEnComponent extends RoomShowItemComponent {
  protected override readonly langOpt = roomShowItemTexts.english;
}
