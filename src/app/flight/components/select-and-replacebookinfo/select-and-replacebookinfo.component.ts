import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { flightTexts } from '../../flight.texts';
import { FlightPassengerBookInfo } from '../../models/flight-choice.models';
import { isAgreementFare } from '../../rules/flight-list';
import { dayOf } from '../../rules/flight-times';
import { FlyListItemComponent } from '../fly-list-item/fly-list-item.component';
import { replacementTexts } from './select-and-replacebookinfo.texts';

export interface ReplacementRow {
  info: FlightPassengerBookInfo;
  isSelected: boolean;
}

/** Lets a booker select the passengers whose chosen cabin is replaced by a new one. */
@Component({
  selector: 'app-select-and-replacebookinfo',
  templateUrl: './select-and-replacebookinfo.component.html',
  styleUrl: '../../../booking/components/chosen-offers.scss',
  imports: [PAGE_CONTROLS, IonCheckbox, FlyListItemComponent],
})
export class SelectAndReplacebookinfoComponent {
  @Input() bookInfos: ReplacementRow[] = [];
  @Input() canTakeCabin: (entry: FlightPassengerBookInfo) => boolean = () => false;
  protected readonly langOpt = localize(replacementTexts);
  protected readonly dayOf = dayOf;
  protected readonly isAgreementFare = isAgreementFare;
  private readonly overlay = injectOwnOverlay<FlightPassengerBookInfo[]>();

  onSelect(row: ReplacementRow): void {
    if (this.canTakeCabin(row.info)) row.isSelected = !row.isSelected;
    else AppHelper.alert(localize(flightTexts).refused);
  }

  /** The header's back button confirms too. */
  readonly onConfirm = () => this.overlay.close(this.bookInfos.filter((row) => row.isSelected).map((row) => row.info));

  onCancel(): Promise<void> {
    return this.overlay.close([]);
  }
}
