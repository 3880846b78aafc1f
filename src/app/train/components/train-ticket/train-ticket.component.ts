import { Component, Input, OnChanges } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { clockText, longDateText } from '@app/shared/calendar/date-texts';
import { weekDayName } from '@app/shared/calendar/days';
import { TrainRefundInfo } from '../../train.models';
import { trainTexts } from '../../train.texts';

/** One train ticket, to be read only. */
@Component({
  selector: 'app-train-ticket',
  templateUrl: './train-ticket.component.html',
  styles: `
    p {
      margin: var(--ui-gap-1) 0 0;
      font-size: var(--ui-text-sm);
      color: var(--ui-text-2);
    }
    b {
      font-weight: 600;
      color: var(--ion-text-color);
    }
    .ui-route {
      display: flex;
      flex-direction: column-reverse;
      margin: var(--ui-gap-3) 0;
    }
  `,
})
export class TrainTicketComponent implements OnChanges {
  @Input() train?: Pick<
    TrainRefundInfo,
    'FromStationName' | 'ToStationName' | 'StartTime' | 'ArrivalTime' | 'TrainCode'
  >;
  @Input() order?: Pick<TrainRefundInfo, 'Id'>;
  @Input() passenger?: Pick<TrainRefundInfo, 'Name' | 'HideCredentialsNumber'>;

  protected readonly langOpt = localize(trainTexts);
  protected times = { start: '', arrival: '', date: '' };

  ngOnChanges(): void {
    const { StartTime, ArrivalTime } = this.train ?? {};
    const date = StartTime ? `${longDateText(StartTime)} ${weekDayName(AppHelper.getDate(StartTime).getDay())}` : '';
    this.times = { start: clockText(StartTime), arrival: clockText(ArrivalTime), date };
  }
}
