import { PagedList, wholeList } from '@app/core/async/paged-list';
import { refreshOnResume } from '@app/core/routing/refresh-on-resume';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightView, viewOf } from './flight-status';

/**
 * A list of flights that reloads when the app returns to the foreground: the gate may have changed. `ask` returns undefined if
 * there is nothing to request. `isBackground` is true if the user has not tapped. Call this in an injection context.
 */
export function flightList(
  ask: (isBackground: boolean) => Promise<FlightDynamicEntity[]> | undefined,
): PagedList<FlightView> {
  const list = wholeList(async (isBackground) => (await ask(isBackground))?.map(viewOf));
  refreshOnResume(list, () => list.renew());
  return list;
}
