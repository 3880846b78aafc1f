import { Injectable, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { PageScope } from '@app/core/routing/page-scope';
import { StaffService } from '@app/tmc/staff.service';
import { FlightService } from '../../flight.service';
import { FlightBookInfo } from '../../models/flight-choice.models';
import { FlightCabinEntity, FlightSegmentEntity } from '../../models/flight.models';

/** Checks a tapped cabin against the travel policy, and stores it as the passengers' choice. */
@Injectable({ providedIn: 'root' })
export class CabinBooking {
  private readonly flightService = inject(FlightService);
  private readonly pageScope = inject(PageScope);
  private readonly staffService = inject(StaffService);

  /** Tells whether a choice was recorded. When none was, the user has been told why. */
  async book(cabin: FlightCabinEntity, flight: FlightSegmentEntity): Promise<boolean> {
    const { flightService } = this;
    if (!flightService.getPassengerBookInfos().length)
      await this.pageScope.keep(flightService.initSelfBookTypeBookInfos());
    const [first] = flightService.getPassengerBookInfos();
    if (!first) return false;
    if (first.exchangeInfo) {
      const bookInfo = flightService.getPolicyCabinBookInfo(first, cabin, flight);
      flightService.setPassengerBookInfosSource([{ ...first, bookInfo }]);
      return true;
    }
    if (!(await this.mayGoOnWithPolicies())) return false;

    if (await this.pageScope.keep(this.staffService.isSelfBookType())) {
      const choice = flightService.getPolicyCabinBookInfo(first, cabin, flight);
      if (choice?.isDontAllowBook) return this.refuse(choice);
      if (flightService.isAgent && brokenRulesOf(choice)) void AppHelper.confirm(brokenRulesOf(choice));
    }
    const { isProcessOk, isReselect } = await flightService.addOrReplaceSegmentInfo(cabin, flight);
    if (isReselect) await flightService.onSelectReturnTrip(flightService.getSearchFlightModel().Date);
    return isProcessOk;
  }

  private async mayGoOnWithPolicies(): Promise<boolean> {
    const { flightService } = this;
    if (
      flightService.policyFlights.length ||
      (await this.pageScope.keep(flightService.loadPolicyedFlightsAsync())).length
    )
      return true;
    AppHelper.alert('差标获取失败');
    return flightService.isAgent;
  }

  private async refuse(choice: FlightBookInfo): Promise<boolean> {
    const rules = brokenRulesOf(choice);
    await this.pageScope.keep(AppHelper.confirm(rules ? `${rules},不可预订` : '不可预订'));
    return this.flightService.offerCheaperFlightInPlaceOf(choice);
  }
}

const brokenRulesOf = (choice?: FlightBookInfo) => choice?.flightPolicy?.Rules?.join(';') ?? '';
