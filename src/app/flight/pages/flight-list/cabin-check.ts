import { AppHelper } from '@app/core/app-helper/app-helper';
import { PageScope } from '@app/core/routing/page-scope';
import { FlightService } from '../../flight.service';
import { FlightSegmentEntity } from '../../models/flight.models';
import { flightListNotices } from '../../page-parts/list/flight-list.texts';

/** Loads a flight's cabins and their verdicts, and returns whether to continue. If not, the user has been told why. */
export async function checkCabinsAndPolicy(
  flightService: FlightService,
  flight: FlightSegmentEntity,
  pageScope: PageScope,
): Promise<boolean> {
  try {
    await pageScope.keep(flightService.ensureCabins(flight));
    // A ticket change is not judged by the policy.
    const needsVerdicts = flightService.getPassengerBookInfos().some((entry) => !entry.exchangeInfo);
    if (flight.Cabins?.length && needsVerdicts) await pageScope.keep(flightService.initFlightSegmentCabinsPolicy());
    if (flight.Cabins?.length || flightService.isAgent) return true;
    AppHelper.alert(flightListNotices.soldOut);
  } catch (reason) {
    await AppHelper.alert(reason);
  }
  return !!flight.Cabins?.length;
}
