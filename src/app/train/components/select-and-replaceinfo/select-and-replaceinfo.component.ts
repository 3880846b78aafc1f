import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { travelDayOf } from '../../rules/train-offers';
import { TrainPassengerBookInfo } from '../../train.models';
import { trainTexts } from '../../train.texts';
import { TrainRouteComponent } from '../train-route/train-route.component';

interface ReplacementRow {
  info: TrainPassengerBookInfo;
  isSelected: boolean;
}

/** Lets a booker tick the passengers who are to take a new seat in place of their chosen one. */
@Component({
  selector: 'app-select-and-replaceinfo',
  templateUrl: './select-and-replaceinfo.component.html',
  styleUrl: '../../../booking/components/chosen-offers.scss',
  imports: [PAGE_CONTROLS, IonCheckbox, TrainRouteComponent],
})
export class SelectAndReplaceinfoComponent {
  @Input() bookInfos: ReplacementRow[] = [];
  @Input() canTakeSeat: (entry: TrainPassengerBookInfo) => boolean = () => false;
  protected readonly langOpt = localize(trainTexts);
  protected readonly travelDayOf = travelDayOf;
  protected readonly overlay = injectOwnOverlay<TrainPassengerBookInfo[]>();

  protected get ticked(): TrainPassengerBookInfo[] {
    return this.bookInfos.filter(({ isSelected }) => isSelected).map(({ info }) => info);
  }

  onSelect(row: ReplacementRow): void {
    if (this.canTakeSeat(row.info)) row.isSelected = !row.isSelected;
    else void AppHelper.alert(this.langOpt.refused);
  }

  /** The header's back button confirms too. */
  readonly onConfirm = () => this.overlay.close(this.ticked);
}
