import { Component, Input } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { TrainEntity, TrainStop } from '../../train.models';

/** The timetable of one train. */
@Component({
  selector: 'app-trainschedule',
  templateUrl: './trainschedule.component.html',
  styleUrl: './trainschedule.component.scss',
  imports: [PAGE_CONTROLS],
})
export class TrainscheduleComponent {
  @Input() schedules?: TrainStop[];
  @Input() train?: TrainEntity;
  private readonly overlay = injectOwnOverlay();

  readonly back = () => this.overlay.close();
}
