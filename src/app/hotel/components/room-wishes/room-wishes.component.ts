import { Component, DoCheck, EventEmitter, Input, Output } from '@angular/core';
import { SelectItem } from '@app/shared/components/select/select.component';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { arrivalTimes, isElong } from '../../booking/room-terms';
import { RoomPlanEntity } from '../../hotel.models';

/** The guest's arrival time and bed preference. The bed preference is stored in the plan. */
@Component({
  selector: 'app-room-wishes',
  template: `
    @if (asksArrival) {
      <app-choice-row
        label="到店时间"
        [isRequired]="true"
        [choices]="arrivalDateTimes"
        [value]="arrival"
        [text]="isDayShown ? arrival : arrival?.slice(-5)"
        (valueChange)="arrivalHotel.emit($event)"
      />
    }
    @if (!isElong(plan)) {
      <app-choice-row
        label="床型需求（尽量安排）"
        [choices]="beds"
        [text]="plan.Remark ?? ''"
        [(value)]="plan.Remark"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      // The card's edge clips the line under its last row.
      margin-bottom: -1px;
    }
    // The label may overlap the gap, so that its last character does not wrap.
    app-choice-row {
      word-break: keep-all;
    }
    :host(:not(:empty, :first-child)) {
      border-top: 1px solid var(--ui-line);
    }
  `,
  imports: [ChoiceRowComponent],
})
export class RoomWishesComponent implements DoCheck {
  @Input({ required: true }) plan!: RoomPlanEntity;
  @Input() asksArrival = true;
  /** "YYYY-MM-DD HH:mm". */
  @Input() arrival?: string;
  @Input() isDayShown = false;
  @Output() readonly arrivalHotel = new EventEmitter<string>();

  protected arrivalDateTimes: SelectItem[] = [];
  protected readonly beds: SelectItem[] = [
    { label: '请选择', value: '' },
    { label: '大床', value: '大床' },
    { label: '双床', value: '双床' },
  ];
  protected readonly isElong = isElong;

  /** While the form is open, the next half hour may pass. */
  ngDoCheck(): void {
    const times = arrivalTimes(this.plan);
    if (times[0] !== this.arrivalDateTimes.at(0)?.value)
      this.arrivalDateTimes = times.map((value) => ({ label: value, value }));
  }
}
