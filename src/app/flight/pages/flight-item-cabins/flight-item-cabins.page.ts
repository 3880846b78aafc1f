import { Component, DestroyRef, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import airplane from '@icons/airplane.svg';
import { PolicyKeyComponent } from '@app/booking/components/policy-key/policy-key.component';
import { NO_POLICY_FILTER } from '@app/booking/passengers/policy-filter';
import { PolicyPopovers } from '@app/booking/passengers/policy-popovers';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { FlightPassengerBookInfo } from '../../models/flight-choice.models';
import { hasChoice } from '../../rules/flight-entries';
import { CabinListComponent } from '../../page-parts/cabins/cabin-list.component';
import { ViewedFlightComponent } from '../../page-parts/cabins/viewed-flight.component';
import { FlightItemCabinsBasePage } from './flight-item-cabins.base';

addIcons({ airplane });

/** The Chinese cabins page, which also leads to the policy passenger, the chosen flights and the flight's status. */
@Component({
  selector: 'app-flight-item-cabins',
  templateUrl: './flight-item-cabins.page.html',
  styleUrl: './flight-item-cabins.page.scss',
  imports: [PAGE_CONTROLS, CabinListComponent, PolicyKeyComponent, ViewedFlightComponent],
})
export class FlightItemCabinsPage extends FlightItemCabinsBasePage implements OnInit {
  chosenCount = 0;
  isExchange = true;
  policyCredential?: CredentialsEntity;
  private readonly destroyRef = inject(DestroyRef);
  private readonly policyPopovers = inject(PolicyPopovers);

  override ngOnInit(): void {
    super.ngOnInit();
    this.flightService
      .getPassengerBookInfoSource()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((entries) => this.showPassengers(entries));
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

  private showPassengers(entries: FlightPassengerBookInfo[]): void {
    this.chosenCount = entries.filter(hasChoice).length;
    this.isExchange = entries.every((entry) => entry.exchangeInfo);
    this.policyCredential = entries.find((entry) => entry.isFilterPolicy && !entry.exchangeInfo)?.credential;
  }
}
