import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SelectItem } from '@app/shared/components/select/select.component';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { ExpenseTypeEntity } from '@app/tmc/models/booking.models';

/** The expense type under which the company books a passenger's cost. */
@Component({
  selector: 'app-book-expense-types-comp',
  template: `
    <app-choice-row
      [label]="langOpt.FeeType + ':'"
      [choices]="choices"
      [(value)]="expenseType"
      (valueChange)="expenseTypeChange.emit($event)"
    />
  `,
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [ChoiceRowComponent],
})
export class BookExpenseTypesComponent {
  @Input() expenseType?: string;
  @Input() langOpt = { FeeType: '费用类别' };
  @Output() readonly expenseTypeChange = new EventEmitter<string>();

  protected choices: SelectItem[] = [];

  @Input() set expenseTypes(types: readonly ExpenseTypeEntity[] | undefined) {
    this.choices = (types ?? []).map(({ Name }) => ({ label: Name, value: Name }));
  }
}
