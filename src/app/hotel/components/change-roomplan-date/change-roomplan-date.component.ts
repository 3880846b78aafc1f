import { Component, EventEmitter, Output, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import dayjs from 'dayjs/esm';
import addCircleOutline from '@icons/add-circle-outline.svg';
import removeCircleOutline from '@icons/remove-circle-outline.svg';
import { getChinaDate } from '@app/core/app-helper/dates';
import { IonIcon, addIcons } from '@app/core/icons';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { nightsBetween } from '@app/shared/calendar/date-texts';
import { HotelService } from '../../hotel.service';

addIcons({ addCircleOutline, removeCircleOutline });

const moved = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');

/** Shifts the dates of the search, a day at a time. Each step applies at once. Rooms already chosen keep their dates. */
@Component({
  selector: 'app-change-roomplan-date',
  templateUrl: './change-roomplan-date.component.html',
  styleUrl: './change-roomplan-date.component.scss',
  host: { '(click)': 'closed.emit()' },
  imports: [IonButton, IonIcon],
})
export class ChangeRoomplanDateComponent {
  @Output() readonly closed = new EventEmitter<void>();
  @Output() readonly confirm = new EventEmitter<void>();
  @Output() readonly openCalendar = new EventEmitter<string>();

  protected checkInDate = '';
  protected checkOutDate = '';
  protected nights = 0;
  private readonly calendarService = inject(CalendarService);
  private readonly hotelService = inject(HotelService);

  constructor() {
    this.hotelService
      .getSearchHotelModelSource()
      .pipe(takeUntilDestroyed())
      .subscribe(({ checkInDate, checkOutDate }) => {
        Object.assign(this, { checkInDate, checkOutDate, nights: nightsBetween(checkInDate, checkOutDate) ?? 0 });
      });
  }

  protected get hasBegun(): boolean {
    return this.checkInDate <= getChinaDate();
  }

  protected dayText(day: string): string {
    const date = day === getChinaDate() ? '今天' : dayjs(day).format('MM月DD日');
    return `${date}(${this.calendarService.getDescOfDate(day)})`;
  }

  protected step(checkIn: number, checkOut: number): void {
    this.hotelService.setSearchHotelModel({
      ...this.hotelService.getSearchHotelModel(),
      checkInDate: moved(this.checkInDate, checkIn),
      checkOutDate: moved(this.checkOutDate, checkOut),
    });
  }
}
