import { Directive, EventEmitter, Input, OnInit, Output, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { filter, merge } from 'rxjs';
import { addIcons } from '@app/core/icons';
import { MemberService } from '@app/tmc/member.service';
import { InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { BookingPickers } from '../../form/booking-pickers';
import { BookingFormRequests } from '../../form/form-requests';
import { BookingBlock, BookingForm } from '../../form/form.models';
import { TravelNumberChoice, takeTravelApplication } from '../../form/out-numbers';

addIcons({ chevronDownOutline, chevronUpOutline });

/** Edits one passenger's booking of one offer. It changes the page's own block object. */
@Directive()
export abstract class BookBlockBase implements OnInit {
  @Input({ required: true }) block!: BookingBlock;
  @Input({ required: true }) form!: BookingForm;
  /** The supplier's warning about the offer, shown above the broken policy rules. */
  @Input() warning = '';
  @Output() readonly showInsurance = new EventEmitter<InsuranceProductEntity>();

  protected readonly pickers = inject(BookingPickers);
  protected readonly requests = inject(BookingFormRequests);
  /** Also emits when the booker returns from the page of his documents: they may have been changed on another device. */
  private readonly documentChanges = merge(
    inject(MemberService).getCredentialsChangeSource(),
    inject(ActivatedRoute).queryParams.pipe(filter(() => !!this.form.isManagentCredentails)),
  ).pipe(takeUntilDestroyed());

  ngOnInit(): void {
    // A new block also gets the latest change, because its passenger entry may still contain the old document.
    this.documentChanges.subscribe(() => void this.requests.renewCredentials(this.block, this.form));
  }

  protected get approver(): string {
    const { Name, Email, Account, Number, Mobile } = this.block.account.appovalStaff ?? {};
    return [Name, Email || Account?.Email, Number || Mobile].filter(Boolean).join('|');
  }

  protected onModify(): Promise<void> {
    return this.requests.loadCredentials(this.block, this.form);
  }

  protected async openApproverModal(): Promise<void> {
    const { account } = this.block;
    account.appovalStaff = (await this.pickApprover()) ?? account.appovalStaff;
  }

  protected pickApprover(): Promise<StaffEntity | undefined> {
    return this.pickers.pickApprover();
  }

  protected onSelectTravelNumber(choice: TravelNumberChoice): void {
    const { block, form } = this;
    const ownBlocks = form.vmCombindInfos.filter(({ account }) => account === block.account);
    takeTravelApplication(block, choice, ownBlocks);
  }
}
