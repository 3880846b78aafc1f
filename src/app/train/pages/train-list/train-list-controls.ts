import { DaysCalendarDfComponent } from '@app/shared/calendar/day-strip/days-calendar-df.component';
import { DaysCalendarComponent } from '@app/shared/calendar/day-strip/days-calendar.component';
import { ListToolbarComponent } from '@app/shared/components/list-toolbar/list-toolbar.component';
import { PinFabComponent } from '@app/shared/components/pin-fab/pin-fab.component';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import {
  TrainListItemComponent,
  TrainListItemDfComponent,
  TrainListItemEnComponent,
} from '../../components/train-list-item/train-list-item.component';

export const TRAIN_LIST_CONTROLS = [
  DaysCalendarComponent,
  DaysCalendarDfComponent,
  ListToolbarComponent,
  MarkableDirective,
  PinFabComponent,
  SortBarComponent,
  TrainListItemComponent,
  TrainListItemDfComponent,
  TrainListItemEnComponent,
] as const;
