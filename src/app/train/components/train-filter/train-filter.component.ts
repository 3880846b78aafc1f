import { Component, Input, OnInit, ViewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { TimeSpanComponent } from '@app/shared/calendar/time-span/time-span.component';
import { initTrainTypes } from '../../rules/train-list';
import { TrainEntity, TrainFilterCondition, TrainFilterItem } from '../../train.models';

/** The filter sheet of the train list. It always opens without a filter, and only "confirm" changes the list. */
@Component({
  selector: 'app-train-filter',
  templateUrl: './train-filter.component.html',
  styleUrl: './train-filter.component.scss',
  imports: [IonButton, IonCheckbox, TimeSpanComponent],
})
export class TrainFilterComponent implements OnInit {
  @Input() trains: readonly TrainEntity[] = [];
  /** Called before the sheet slides away, so that the list is ready behind it. */
  @Input() filterConditionChange?: (condition: TrainFilterCondition) => void;
  protected filterCondition = TrainFilterCondition.init();
  protected trainTypes: TrainFilterItem[] = [];
  private readonly overlay = injectOwnOverlay();
  @ViewChild(TimeSpanComponent) private timeSpanComp?: TimeSpanComponent;

  ngOnInit(): void {
    this.reset();
  }

  reset(): void {
    this.filterCondition = TrainFilterCondition.init();
    this.trainTypes = initTrainTypes(this.trains);
    this.timeSpanComp?.reset();
  }

  toggleCheck(choice: TrainFilterItem): void {
    choice.isChecked = !choice.isChecked;
  }

  done(): Promise<void> {
    const trainTypes = this.trainTypes.filter(({ isChecked }) => isChecked);
    this.filterConditionChange?.({ ...this.filterCondition, trainTypes });
    return this.overlay.close();
  }
}
