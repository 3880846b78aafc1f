import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { localize } from '@app/core/language/text-table';
import { formRowTexts } from '@app/tmc/components/form-rows/form-rows.texts';
import { OtherRowComponent } from '@app/tmc/components/form-rows/other-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { BookingPickers } from '../../form/booking-pickers';
import { ChosenCostCenter, CostCenterChoice } from '../../form/cost-allocation';

/** The cost centre that a passenger is charged to: one of the company's, or a typed name and code. */
@Component({
  selector: 'app-book-costcenter-comp',
  templateUrl: './book-cost-center.component.html',
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, OtherRowComponent, PickerRowComponent],
})
export class BookCostCenterComponent {
  @Input() costCenter?: ChosenCostCenter;
  @Input() isOtherCostCenter?: boolean;
  @Input() otherCostCenterCode?: string;
  @Input() otherCostCenterName?: string;
  @Input() langOpt = { CostCenter: '成本中心', Other: '其他' };
  @Output() readonly ionChange = new EventEmitter<CostCenterChoice>();

  protected readonly offersOther: boolean = true;
  protected readonly formRowTexts = localize(formRowTexts);
  private readonly pickers = inject(BookingPickers);

  protected async searchCostCenter(): Promise<void> {
    const chosen = await this.pickers.pickCostCenter();
    if (!chosen) return;
    this.costCenter = chosen;
    this.onValueChange();
  }

  protected onValueChange(): void {
    const { costCenter, isOtherCostCenter, otherCostCenterCode, otherCostCenterName } = this;
    this.ionChange.emit({ costCenter, isOtherCostCenter, otherCostCenterCode, otherCostCenterName });
  }
}

/** The cost-centre row alone. */
@Component({
  selector: 'app-book-costcenter-comp-df',
  templateUrl: './book-cost-center.component.html',
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, OtherRowComponent, PickerRowComponent],
})
export class BookCostCenterDfComponent extends BookCostCenterComponent {
  protected override readonly offersOther = false;
}
