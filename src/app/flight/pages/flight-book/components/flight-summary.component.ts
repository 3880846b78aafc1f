import { Component, EventEmitter, Input, OnChanges, Output, inject } from '@angular/core';
import dayjs from 'dayjs/esm';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { FlyListItemComponent } from '../../../components/fly-list-item/fly-list-item.component';
import { CabinTypePipe } from '../../../pipes/cabin-type.pipe';
import { DiscountPipe } from '../../../pipes/discount.pipe';
import { isAgreementFare } from '../../../rules/flight-list';
import { FlightBookCombindInfo } from '../flight-book.models';
import { FlightBookTexts } from '../flight-book.texts';

addIcons({ chevronDownOutline, chevronUpOutline });

/** A block's flight and what it costs, on the base and the English page. */
@Component({
  selector: 'app-flight-book-summary',
  templateUrl: './flight-summary.component.html',
  styleUrl: './flight-summary.component.scss',
  host: { class: 'ui-card__pad' },
  imports: [CabinTypePipe, DiscountPipe, FlyListItemComponent, IonIcon, RichTextComponent],
})
export class FlightSummaryComponent implements OnChanges {
  @Input({ required: true }) block!: FlightBookCombindInfo;
  @Input({ required: true }) langOpt!: FlightBookTexts;
  @Output() readonly showRules = new EventEmitter<void>();

  protected takeoffDay = '';
  protected isAgreement = false;
  private readonly calendarService = inject(CalendarService);

  /** Suppliers write their line breaks as the two characters backslash and "n". */
  protected get explain(): string {
    return this.block.cabin?.Explain?.replaceAll('\\n', '<br/>') ?? '';
  }

  ngOnChanges(): void {
    const { segment, cabin } = this.block;
    const day = segment?.TakeoffTime && this.calendarService.generateDayModel(dayjs(segment.TakeoffTime));
    this.takeoffDay = day ? `${day.date} ${day.dayOfWeekName}` : '';
    this.isAgreement = isAgreementFare(cabin);
  }
}
