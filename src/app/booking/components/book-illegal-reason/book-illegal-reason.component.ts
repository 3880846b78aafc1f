import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { localize } from '@app/core/language/text-table';
import { formRowTexts } from '@app/tmc/components/form-rows/form-rows.texts';
import { OtherRowComponent } from '@app/tmc/components/form-rows/other-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { TmcEmptyModel } from '@app/tmc/models/company.models';
import { BookingPickers } from '../../form/booking-pickers';
import { IllegalReasonChoice } from '../../form/illegal-reason';

/** Asks why a passenger books against the travel policy. Hide it with `hidden`, not `@if`: a new instance starts empty. */
@Component({
  selector: 'app-book-illegal-reason-comp',
  templateUrl: './book-illegal-reason.component.html',
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, OtherRowComponent, PickerRowComponent, TextRowComponent],
})
export class BookIllegalReasonComponent {
  @Input() illegalReasons?: TmcEmptyModel[];
  @Input() isAllowCustomReason?: boolean;
  @Input() langOpt = { Excess: '超标原因', Other: '其他原因' };
  @Output() readonly ionchange = new EventEmitter<Required<IllegalReasonChoice>>();

  protected choice = { illegalReason: '', isOtherIllegalReason: false, otherIllegalReason: '' };
  protected readonly formRowTexts = localize(formRowTexts);
  private readonly pickers = inject(BookingPickers);

  protected async pickReason(): Promise<void> {
    const illegalReason = await this.pickers.pickIllegalReason(this.illegalReasons ?? []);
    if (illegalReason) this.change({ illegalReason });
  }

  protected change(changed: IllegalReasonChoice): void {
    this.choice = { ...this.choice, ...changed };
    this.ionchange.emit({ ...this.choice });
  }
}
