import { Directive, OnInit, inject } from '@angular/core';
import personAddOutline from '@icons/person-add-outline.svg';
import { PolicyPopovers } from '@app/booking/passengers/policy-popovers';
import { addIcons } from '@app/core/icons';
import { injectOpenPage } from '@app/core/routing/open-page';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { StaffService } from '@app/tmc/staff.service';
import { InternationalFlightService } from '../../international-flight.service';

addIcons({ personAddOutline });

/** The international search form on a page of its own. */
@Directive()
export abstract class SearchInternationalFlightBasePage implements OnInit {
  isSelf = true;

  private readonly openPage = injectOpenPage();
  private readonly policyPopovers = inject(PolicyPopovers);
  private readonly service = inject(InternationalFlightService);
  private readonly staffService = inject(StaffService);

  get selectedPassengers() {
    return this.service.getBookInfos();
  }

  async ngOnInit(): Promise<void> {
    this.isSelf = await this.staffService.isSelfBookType().catch(() => true);
  }

  readonly onSelectCity = (isFrom: boolean) =>
    this.openPage('select-international-flight-city', { requestCode: isFrom ? 'select_from_city' : 'select_to_city' });

  onSelectPassenger(): Promise<boolean> {
    return this.openPage('select-passenger', { forType: FlightHotelTrainType.InternationalFlight });
  }

  onShowStandardDesc(): Promise<void> {
    return this.policyPopovers.showStandard(FlightHotelTrainType.InternationalFlight);
  }
}
