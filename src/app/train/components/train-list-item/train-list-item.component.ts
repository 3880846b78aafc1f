import { ChangeDetectionStrategy, Component } from '@angular/core';
import { PolicyButtonComponent } from '@app/booking/components/policy-button/policy-button.component';
import { SeatPickerComponent, SeatPickerDfComponent } from '../seat-picker/seat-picker.component';
import { baseRow, defaultRow, englishRow } from './row-styles';
import { TrainListItemBase } from './train-list-item.base';

const ROW_CONTROLS = [PolicyButtonComponent, SeatPickerComponent, SeatPickerDfComponent];

@Component({
  selector: 'app-train-list-item',
  templateUrl: './train-list-item.component.html',
  styleUrl: './train-list-item.component.scss',
  imports: ROW_CONTROLS,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainListItemComponent extends TrainListItemBase {
  protected readonly style = baseRow;
}

@Component({
  selector: 'app-train-list-item-df',
  templateUrl: './train-list-item.component.html',
  styleUrl: './train-list-item.component.scss',
  imports: ROW_CONTROLS,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainListItemDfComponent extends TrainListItemBase {
  protected readonly style = defaultRow;
}

@Component({
  selector: 'app-train-list-item_en',
  templateUrl: './train-list-item.component.html',
  styleUrl: './train-list-item.component.scss',
  imports: ROW_CONTROLS,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TrainListItemEnComponent extends TrainListItemBase {
  protected readonly style = englishRow;
}
