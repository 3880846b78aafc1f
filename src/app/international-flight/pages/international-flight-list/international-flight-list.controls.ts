import { PolicyButtonComponent } from '@app/booking/components/policy-button/policy-button.component';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { UnfoldedDirective } from '@app/shared/directives/unfolded.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightListItemComponent } from '../../components/flight-list-item/flight-list-item.component';

export const LIST_CONTROLS = [
  PAGE_CONTROLS,
  FlightListItemComponent,
  MarkableDirective,
  PolicyButtonComponent,
  SortBarComponent,
  UnfoldedDirective,
] as const;
