import { Component, DestroyRef, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import airplane from '@icons/airplane.svg';
import chevronForwardOutline from '@icons/chevron-forward-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { NO_POLICY_FILTER } from '@app/tmc/passengers/policy-filter';
import { PolicyPopovers } from '@app/tmc/passengers/policy-popovers';
import { TmcService } from '@app/tmc/tmc.service';
import { FlightPassengerBookInfo } from '../../models/flight-choice.models';
import { FlightSegmentEntity } from '../../models/flight.models';
import { hasChoice } from '../../rules/flight-entries';
import { dayOf } from '../../rules/flight-times';
import { CabinListComponent } from './cabin-list.component';
import { FlightItemCabinsBasePage } from './flight-item-cabins.base';

/** The Chinese cabins page, which also leads to the policy passenger, the chosen flights and the flight's status. */
@Component({
  selector: 'app-flight-item-cabins',
  templateUrl: './flight-item-cabins.page.html',
  styleUrl: './flight-item-cabins.page.scss',
  imports: [PAGE_CONTROLS, CabinListComponent],
})
export class FlightItemCabinsPage extends FlightItemCabinsBasePage implements OnInit {
  chosenCount = 0;
  isExchange = true;
  hasFlightDynamic = false;
  policyCredential?: CredentialsEntity;
  protected readonly dayOf = dayOf;
  private readonly destroyRef = inject(DestroyRef);
  private readonly policyPopovers = inject(PolicyPopovers);
  private readonly tmcService = inject(TmcService);

  constructor() {
    super();
    addIcons({ airplane, chevronForwardOutline });
  }

  override ngOnInit(): void {
    super.ngOnInit();
    this.flightService
      .getPassengerBookInfoSource()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((entries) => this.showPassengers(entries));
    this.tmcService.getAgent().then(
      (agent) => (this.hasFlightDynamic = !!agent?.HasFlightDynamic),
      () => (this.hasFlightDynamic = false),
    );
  }

  async filterPolicyFlights(): Promise<void> {
    const filter = await this.policyPopovers.chooseFilter(this.flightService.getPassengerBookInfoSource());
    if (!filter) return;
    const entries = this.flightService.getPassengerBookInfos();
    this.flightService.markPolicyPassengers(
      entries.filter(({ id }) => filter !== NO_POLICY_FILTER && id === filter.id),
    );
    this.getPolicyCabins();
  }

  onSearchDynamic({ TakeoffTime, Number, FromCityName, ToCityName }: FlightSegmentEntity): void {
    this.router.navigate([AppHelper.getRoutePath('flight-dynamic-info')], {
      queryParams: { Date: dayOf(TakeoffTime), FlightNumber: Number, distinguish: `${FromCityName},${ToCityName}` },
    });
  }

  private showPassengers(entries: FlightPassengerBookInfo[]): void {
    this.chosenCount = entries.filter(hasChoice).length;
    this.isExchange = entries.every((entry) => entry.exchangeInfo);
    this.policyCredential = entries.find((entry) => entry.isFilterPolicy && !entry.exchangeInfo)?.credential;
  }
}
