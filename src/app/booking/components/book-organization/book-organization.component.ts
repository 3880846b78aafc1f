import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { localize } from '@app/core/language/text-table';
import { formRowTexts } from '@app/tmc/components/form-rows/form-rows.texts';
import { OtherRowComponent } from '@app/tmc/components/form-rows/other-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { OrganizationEntity } from '@app/tmc/models/company.models';
import { BookingPickers } from '../../form/booking-pickers';
import { OrganizationChoice } from '../../form/cost-allocation';

/** The department that a passenger is booked for: one of the company's, or a typed name. */
@Component({
  selector: 'app-book-organization-comp',
  templateUrl: './book-organization.component.html',
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, OtherRowComponent, PickerRowComponent],
})
export class BookOrganizationComponent {
  @Input() organization?: OrganizationEntity;
  @Input() isOtherOrganization?: boolean;
  @Input() otherOrganizationName?: string;
  @Input() langOpt = { department: '部门', other: '其他' };
  @Output() readonly ionChange = new EventEmitter<OrganizationChoice>();

  protected readonly offersOther: boolean = true;
  protected readonly formRowTexts = localize(formRowTexts);
  private readonly pickers = inject(BookingPickers);

  protected async searchOrganization(): Promise<void> {
    const chosen = await this.pickers.pickOrganization();
    if (!chosen) return;
    this.organization = { ...this.organization, ...chosen };
    this.onValueChange();
  }

  protected onValueChange(): void {
    const { organization, isOtherOrganization, otherOrganizationName } = this;
    this.ionChange.emit({ organization, isOtherOrganization, otherOrganizationName });
  }
}

/** The department row alone. */
@Component({
  selector: 'app-book-organization-comp-df',
  templateUrl: './book-organization.component.html',
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, OtherRowComponent, PickerRowComponent],
})
export class BookOrganizationDfComponent extends BookOrganizationComponent {
  protected override readonly offersOther = false;
}
