import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TrainEntity } from '../../train.models';

/** Where and when a listed train leaves and arrives. Projected content is shown below the train's code. */
@Component({
  selector: 'app-train-route',
  template: `
    <div class="ui-route__times">
      <span>{{ train?.StartShortTime }}</span>
      <span class="ui-route__way">{{ train?.TrainCode }}</span>
      <span>{{ train?.ArrivalShortTime }}</span>
    </div>
    <div class="ui-route__places">
      <span>{{ train?.FromStationName }}</span>
      <span><ng-content /></span>
      <span>{{ train?.ToStationName }}</span>
    </div>
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainRouteComponent {
  @Input() train?: TrainEntity;
}
