import { Directive, inject } from '@angular/core';
import { FlightPassengerPicker } from '../../flight-passenger-picker';
import { FlightService } from '../../flight.service';
import { FlightOffersBasePage } from '../../page-parts/list/flight-offers.base';
import { FlightSegmentEntity } from '../../models/flight.models';
import { checkCabinsAndPolicy } from './cabin-check';

/** The list of ordinary flights, whose fares depend on the passengers and their policies. */
@Directive()
export abstract class FlightListBasePage extends FlightOffersBasePage {
  showAddPassenger = false;

  protected readonly flightService = inject(FlightService);
  private readonly passengerPicker = inject(FlightPassengerPicker);

  get selectedPassengersNumbers(): number {
    return this.flightService.getPassengerBookInfos().length;
  }

  async onSelectPassenger(): Promise<void> {
    this.isWatchingTimeout = false;
    const hasChanged = await this.passengerPicker.open();
    this.isWatchingTimeout = this.hasTimeout;
    if (this.isWatchingTimeout && this.flightService.hasPageTimedOut) await this.onTimedOut();
    else if (hasChanged) await this.doRefresh(true, false);
  }

  protected checkCabins(flight: FlightSegmentEntity): Promise<boolean> {
    return checkCabinsAndPolicy(this.flightService, flight, this.pageScope);
  }

  protected override async learnBookingRights(): Promise<void> {
    await super.learnBookingRights();
    const isExchange = this.flightService.getPassengerBookInfos().some((entry) => entry.exchangeInfo);
    this.showAddPassenger = this.flightService.isAgent || (!this.isSelfBookType && !isExchange);
  }
}
