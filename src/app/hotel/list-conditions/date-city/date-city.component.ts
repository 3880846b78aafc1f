import { Component, EventEmitter, Input, Output } from '@angular/core';
import caretDown from '@icons/caret-down.svg';
import closeCircle from '@icons/close-circle.svg';
import searchOutline from '@icons/search-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { dateCityTexts } from '../list-conditions.texts';

type Texts = typeof dateCityTexts.chinese;

/** The head of a hotel list: the stay, the keyword and the city, each to be tapped. */
@Component({
  selector: 'app-date-city',
  template: `
    <button type="button" class="dates" (click)="dateChange.emit()">
      <span>{{ texts.checkin }}</span>
      <b class="ui-num">{{ checkInDate.slice(5) }}</b>
      <span>{{ texts.checkout }}</span>
      <b class="ui-num">{{ checkOutDate.slice(5) }}</b>
    </button>
    <button type="button" class="keywords" (click)="searchBarClick.emit()">
      <ion-icon aria-hidden="true" name="search-outline" />
      <span>{{ keywords || texts.placeholder }}</span>
    </button>
    @if (clearLabel) {
      <button type="button" class="clear" [attr.aria-label]="clearLabel" (click)="clear.emit()">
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
  /** Names the cross that clears the keyword. Without it there is none. */
  @Input() clearLabel = '';
  @Output() readonly clear = new EventEmitter<void>();
  @Output() readonly dateChange = new EventEmitter<void>();
  @Output() readonly searchBarClick = new EventEmitter<void>();
  @Output() readonly cityClick = new EventEmitter<void>();

  protected texts = dateCityTexts.chinese;

  constructor() {
    addIcons({ caretDown, closeCircle, searchOutline });
  }

  @Input() set langOpt(texts: Partial<Texts>) {
    this.texts = { ...dateCityTexts.chinese, ...texts };
  }
}
