import { PagedList, wholeList } from '@app/core/async/paged-list';
import { renewOnWaking } from '@app/core/routing/renew-on-waking';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightView, viewOf } from './flight-status';

/**
 * A list of flights that reloads when the app returns to the foreground: the gate may have changed. `ask` returns undefined if
 * there is nothing to request. `isUnasked` is true if the user has not tapped. Call this in an injection context.
 */
export function flightList(
  ask: (isUnasked: boolean) => Promise<FlightDynamicEntity[]> | undefined,
): PagedList<FlightView> {
  const list = wholeList(async (isUnasked) => (await ask(isUnasked))?.map(viewOf));
  renewOnWaking(list, () => list.renew());
  return list;
}
