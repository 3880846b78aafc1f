import { Component, Input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { localize } from '@app/core/language/text-table';
import { SelectItem } from '@app/shared/components/select/select.component';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { formRowTexts } from '@app/tmc/components/form-rows/form-rows.texts';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { GuaranteeCard, expiryMonths, expiryYears } from '../../booking/guarantee-card';

/** The credit card that guarantees a late arrival. It shows only while the block asks for one. */
@Component({
  selector: 'app-guarantee-card',
  templateUrl: './guarantee-card.component.html',
  styles: `
    :host {
      display: block;
    }
    ion-select {
      min-width: var(--ui-touch);
      flex: none;
      width: auto;
      margin-inline-end: var(--ui-gap-4);
    }
  `,
  imports: [ChoiceRowComponent, IonItem, IonLabel, IonSelect, IonSelectOption, TextRowComponent],
})
export class GuaranteeCardComponent {
  @Input({ required: true }) block!: GuaranteeCard & { id: string };
  @Input() isDefaultStyle = false;
  /** Also asks for the mobile number that the bank knows. */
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
  protected readonly years = expiryYears();
  protected months = expiryMonths(undefined);
  protected readonly dialog = { header: '有效期' };
  protected readonly langOpt = localize(formRowTexts);

  protected onYear(year: string): void {
    Object.assign(this.block.creditCardInfo, { expirationYear: year, expirationMonth: undefined });
    this.months = expiryMonths(year);
  }
}
