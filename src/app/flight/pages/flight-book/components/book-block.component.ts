import { Component, Input, OnChanges, inject } from '@angular/core';
import dayjs from 'dayjs/esm';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IonIcon } from '@app/core/icons';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { TimelineItemComponent } from '@app/shared/components/timeline/timeline-item.component';
import { TimelineComponent } from '@app/shared/components/timeline/timeline.component';
import { wrappable } from '@app/shared/wrappable';
import { CostCenterChoice, OrganizationChoice } from '@app/tmc/booking/cost-allocation';
import { IllegalReasonChoice } from '@app/tmc/booking/illegal-reason';
import { BookCostCenterComponent } from '@app/tmc/components/book-cost-center/book-cost-center.component';
import {
  BookCredentialComponent,
  BookCredentialEnComponent,
} from '@app/tmc/components/book-credential/book-credential.component';
import { BookExpenseTypesComponent } from '@app/tmc/components/book-expense-types/book-expense-types.component';
import { BookIllegalReasonComponent } from '@app/tmc/components/book-illegal-reason/book-illegal-reason.component';
import { BookOrganizationComponent } from '@app/tmc/components/book-organization/book-organization.component';
import { BookTmcOutnumberComponent } from '@app/tmc/components/book-out-numbers/book-tmc-outnumber.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { FlyListItemComponent } from '../../../components/fly-list-item/fly-list-item.component';
import { FlightService } from '../../../flight.service';
import { CabinTypePipe } from '../../../pipes/cabin-type.pipe';
import { DiscountPipe } from '../../../pipes/discount.pipe';
import { isAgreementFare } from '../../../rules/flight-list';
import { flightBookTexts } from '../flight-book.texts';
import { AccountRowsComponent } from './account-rows.component';
import { BookBlockBase } from './book-block.base';
import { FlightWarningsComponent } from './flight-warnings.component';
import { InsuranceListComponent } from './insurance-list.component';
import { TickRowComponent } from './tick-row.component';

/** A block of the base and the English page, made of the form blocks that all products share. */
@Component({
  selector: 'app-flight-book-block',
  templateUrl: './book-block.component.html',
  styleUrl: './book-block.component.scss',
  imports: [
    AccountRowsComponent,
    BookCostCenterComponent,
    BookCredentialComponent,
    BookCredentialEnComponent,
    BookExpenseTypesComponent,
    BookIllegalReasonComponent,
    BookOrganizationComponent,
    BookTmcOutnumberComponent,
    CabinTypePipe,
    DiscountPipe,
    FlightWarningsComponent,
    FlyListItemComponent,
    InsuranceListComponent,
    IonIcon,
    PickerRowComponent,
    TextRowComponent,
    TickRowComponent,
    TimelineComponent,
    TimelineItemComponent,
  ],
})
export class BookBlockComponent extends BookBlockBase implements OnChanges {
  /** Counted from 1. */
  @Input() position = 1;
  @Input() isEnglish = false;

  protected texts = flightBookTexts.chinese;
  protected takeoffDay = '';
  protected isAgreement = false;
  protected readonly isDingTalk = AppHelper.isDingtalkH5();
  protected readonly isRoundTrip = inject(FlightService).getSearchFlightModel().isRoundTrip;
  private readonly calendarService = inject(CalendarService);

  protected get approver(): string {
    const { Name, Email, Account, Number, Mobile } = this.block.account.appovalStaff ?? {};
    return wrappable([Name, Email || Account?.Email, Number || Mobile].filter(Boolean).join('|'));
  }

  /** Suppliers write their line breaks as the two characters backslash and "n". */
  protected get explain(): string {
    return this.block.cabin?.Explain?.replaceAll('\\n', '<br/>') ?? '';
  }

  ngOnChanges(): void {
    const { segment, cabin } = this.block;
    const day = segment?.TakeoffTime && this.calendarService.generateDayModel(dayjs(segment.TakeoffTime));
    this.texts = this.isEnglish ? flightBookTexts.english : flightBookTexts.chinese;
    this.takeoffDay = day ? `${day.date} ${day.dayOfWeekName}` : '';
    this.isAgreement = isAgreementFare(cabin);
  }

  protected onSavecredential(credential: CredentialsEntity): void {
    this.block.vmCredential = this.block.modal.credential = credential;
  }

  protected take(choice: CostCenterChoice | OrganizationChoice | IllegalReasonChoice): void {
    Object.assign(this.block, choice);
  }
}
