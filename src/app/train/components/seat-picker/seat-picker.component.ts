import { Component, Directive, EventEmitter, Input, Output } from '@angular/core';
import { TrainSeatEntity, TrainSeatType } from '../../train.models';

const WINDOW = '窗';
const AISLE = '过道';
const WIDE_SEATS = [WINDOW, 'A', 'C', AISLE, 'F', WINDOW];

/** The seats of one row, from left to right. In other classes, the traveller cannot ask for a seat. */
const ROWS: Partial<Record<TrainSeatType, string[]>> = {
  [TrainSeatType.SecondClassSeat]: [WINDOW, 'A', 'B', 'C', AISLE, 'D', 'F', WINDOW],
  [TrainSeatType.FirstClassSeat]: [WINDOW, 'A', 'C', AISLE, 'D', 'F', WINDOW],
  [TrainSeatType.BusinessSeat]: WIDE_SEATS,
  [TrainSeatType.SpecialSeat]: WIDE_SEATS,
};

const POSITIONS: Partial<Record<string, string>> = { A: '靠窗', B: '中间', C: '靠过道', D: '靠过道', F: '靠窗' };

@Directive()
abstract class SeatPickerBase {
  @Input() selectdSeat?: TrainSeatEntity;
  @Input() selectSeatLocation?: string;
  /** The chosen letter; empty when a second tap has taken the choice back. */
  @Output() readonly seatPicker = new EventEmitter<string>();

  protected readonly positions = POSITIONS;

  protected get row(): string[] | undefined {
    const type = this.selectdSeat?.SeatType;
    return type && ROWS[type];
  }

  protected onSelect(letter: string): void {
    this.selectSeatLocation = letter === this.selectSeatLocation ? '' : letter;
    this.seatPicker.emit(this.selectSeatLocation);
  }
}

/** Lets the traveller ask for a window, middle or aisle seat. */
@Component({
  selector: 'app-seat-picker',
  templateUrl: './seat-picker.component.html',
  styleUrl: './seat-picker.component.scss',
})
export class SeatPickerComponent extends SeatPickerBase {}

/** The same with drawn seats. */
@Component({
  selector: 'app-seat-picker-df',
  templateUrl: './seat-picker.component.html',
  styleUrl: './seat-picker.component.scss',
  host: { class: 'is-drawn' },
})
export class SeatPickerDfComponent extends SeatPickerBase {}
