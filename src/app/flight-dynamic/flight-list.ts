import { PagedList, wholeList } from '@app/core/async/paged-list';
import { renewOnWaking } from '@app/core/routing/renew-on-waking';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightView, viewOf } from './flight-status';

/**
 * The answer to one request, asked anew when the phone is taken up again: the gate may have changed. `ask` gives nothing when
 * there is nothing to ask for, and learns whether nobody has tapped. Call this while the page is built.
 */
export function flightList(
  ask: (isUnasked: boolean) => Promise<FlightDynamicEntity[]> | undefined,
): PagedList<FlightView> {
  const list = wholeList(async (isUnasked) => (await ask(isUnasked))?.map(viewOf));
  renewOnWaking(list, () => list.renew());
  return list;
}
