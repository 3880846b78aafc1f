import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { StaffService } from '@app/tmc/staff.service';
import type { FilterPassengersPolicyPopoverComponent } from '../components/policy-popovers/filter-passengers-policy-popover.component';
import { PassengerBookInfo } from './passenger-list';
import { PolicyFilter } from './policy-filter';

const PANEL = { cssClass: 'ui-panel' };

const standards = {
  [FlightHotelTrainType.Flight]: { field: 'FlightDescription', separator: ',' },
  [FlightHotelTrainType.InternationalFlight]: { field: 'InternationalFlightDescription', separator: ',' },
  [FlightHotelTrainType.Hotel]: { field: 'HotelDescription', separator: '。' },
  [FlightHotelTrainType.HotelInternational]: { field: 'InternationalHotelDescription', separator: '。' },
  [FlightHotelTrainType.Train]: { field: 'TrainDescription', separator: '。' },
} as const;

/** Opens the two popovers that show the travel policy on search and result pages. */
@Injectable({ providedIn: 'root' })
export class PolicyPopovers {
  private readonly overlays = inject(Overlays);
  private readonly pageScope = inject(PageScope);
  private readonly staffService = inject(StaffService);

  /** Resolves to undefined if the filter stays unchanged. */
  async chooseFilter<Entry extends PassengerBookInfo>(
    bookInfos$: Observable<Entry[]>,
  ): Promise<PolicyFilter<Entry> | undefined> {
    return this.overlays.openPopover<FilterPassengersPolicyPopoverComponent<Entry>, PolicyFilter<Entry>>(
      import('../components/policy-popovers/filter-passengers-policy-popover.component').then(
        (m) => m.FilterPassengersPolicyPopoverComponent,
      ),
      { bookInfos$ },
      PANEL,
    );
  }

  /** Opens nothing if the user books for others, or if his policy has no rules for the product. Never rejects. */
  async showStandard(product: FlightHotelTrainType): Promise<void> {
    try {
      const details = await this.pageScope.keep(this.ownRules(product));
      if (!details.length) return;
      await this.overlays.openPopover(
        import('../components/policy-popovers/show-standard-details.component').then(
          (m) => m.ShowStandardDetailsComponent,
        ),
        { details },
        PANEL,
      );
    } catch (reason) {
      await AppHelper.alert(reason);
    }
  }

  private async ownRules(product: FlightHotelTrainType): Promise<string[]> {
    if (!(await this.staffService.isSelfBookType())) return [];
    const { field, separator } = standards[product];
    const staff = await this.staffService.getStaff();
    return (staff?.Policy?.[field] ?? '').split(separator).filter((rule) => rule.trim());
  }
}
