import { Component, EventEmitter, Input, Output } from '@angular/core';
import caretDown from '@icons/caret-down.svg';
import closeCircle from '@icons/close-circle.svg';
import searchOutline from '@icons/search-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { DateCityTexts, dateCityTexts } from '../list-conditions.texts';

addIcons({ caretDown, closeCircle, searchOutline });

/** The head of a hotel list: the stay, the keyword and the city, each to be tapped. */
@Component({
  selector: 'app-date-city',
  template: `
    <button type="button" class="dates" (click)="dateChange.emit()">
      <span>{{ langOpt.checkin }}</span>
      <b class="ui-num">{{ checkInDate.slice(5) }}</b>
      <span>{{ langOpt.checkout }}</span>
      <b class="ui-num">{{ checkOutDate.slice(5) }}</b>
    </button>
    <button type="button" class="keywords" (click)="searchBarClick.emit()">
      <ion-icon aria-hidden="true" name="search-outline" />
      <span>{{ keywords || langOpt.placeholder }}</span>
    </button>
    @if (canClear) {
      <button type="button" class="clear" [attr.aria-label]="langOpt.clear" (click)="clear.emit()">
        <ion-icon aria-hidden="true" name="close-circle" />
      </button>
    }
    <button type="button" class="city" (click)="cityClick.emit()">
      <span>{{ city?.Name }}</span>
      <ion-icon aria-hidden="true" name="caret-down" />
    </button>
  `,
  styleUrl: './date-city.component.scss',
  host: { role: 'heading', 'aria-level': '1' },
  imports: [IonIcon],
})
export class DateCityComponent {
  @Input() checkInDate = '';
  @Input() checkOutDate = '';
  @Input() city?: { Name?: string };
  @Input() keywords = '';
  /** Shows a button that clears the keyword. */
  @Input() canClear = false;
  @Input({ transform: (own: Partial<DateCityTexts>): DateCityTexts => ({ ...dateCityTexts.chinese, ...own }) })
  langOpt = dateCityTexts.chinese;
  @Output() readonly clear = new EventEmitter<void>();
  @Output() readonly dateChange = new EventEmitter<void>();
  @Output() readonly searchBarClick = new EventEmitter<void>();
  @Output() readonly cityClick = new EventEmitter<void>();
}
