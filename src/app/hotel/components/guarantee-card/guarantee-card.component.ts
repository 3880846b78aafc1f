import { Component, Input } from '@angular/core';
import { SelectItem } from '@app/shared/components/select/select.component';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { GuaranteeCard, expiryMonths, expiryYears } from '../../booking/guarantee-card';

const counted = (values: string[], unit: string): SelectItem[] =>
  values.map((value) => ({ label: value + unit, value }));

/** The credit card that guarantees a late arrival. It shows only while the block asks for one. */
@Component({
  selector: 'app-guarantee-card',
  templateUrl: './guarantee-card.component.html',
  styles: ':host { display: block; }',
  imports: [ChoiceRowComponent, TextRowComponent],
})
export class GuaranteeCardComponent {
  @Input({ required: true }) block!: GuaranteeCard & { id: string };
  @Input() isDefaultStyle = false;
  /** The mobile number that the bank knows is asked for too. */
  @Input() hasMobile = false;

  protected readonly cardTypes: SelectItem[] = [
    { label: 'VISA', value: 'VI' },
    { label: '美国运通卡', value: 'AX' },
    { label: '万事达卡', value: 'CA' },
    { label: 'JCB', value: 'JC' },
    { label: '大来卡', value: 'DC' },
  ];
  protected readonly holderTypes: SelectItem[] = [
    { label: '身份证', value: String(CredentialsType.IdCard) },
    { label: '护照', value: String(CredentialsType.Passport) },
    { label: '其它', value: String(CredentialsType.Other) },
  ];
  protected readonly years = counted(expiryYears(), '年');
  protected months = counted(expiryMonths(undefined), '月');

  protected onYear(year: string): void {
    Object.assign(this.block.creditCardInfo, { expirationYear: year, expirationMonth: '' });
    this.months = counted(expiryMonths(year), '月');
  }
}
