import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronForwardOutline from '@icons/chevron-forward-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { FlyInOutDirective } from '@app/shared/components/fly-in-out/fly-in-out.directive';
import { InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { BookingTexts } from '../../form/booking.texts';
import { Insurable } from '../../form/form.models';

addIcons({ chevronDownOutline, chevronForwardOutline, chevronUpOutline });

/** Lists a block's insurances. The user can choose one of them; a second tap deselects it. */
@Component({
  selector: 'app-book-insurances',
  templateUrl: './insurance-list.component.html',
  styleUrl: './insurance-list.component.scss',
  imports: [FlyInOutDirective, IonIcon, IonRadio, IonRadioGroup],
})
export class InsuranceListComponent {
  @Input({ required: true }) block!: Insurable;
  @Input({ required: true }) langOpt!: BookingTexts;
  /** A tap on an open description closes it. */
  @Input() isClosedByTap = false;
  @Input() isReadonly?: boolean;
  @Output() readonly showMore = new EventEmitter<InsuranceProductEntity>();
}
