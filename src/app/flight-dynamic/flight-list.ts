import { PagedList, wholeList } from '@app/core/async/paged-list';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightView, viewOf } from './flight-status';

/** The answer to one request. `ask` gives nothing when there is nothing to ask for. */
export function flightList(ask: () => Promise<FlightDynamicEntity[]> | undefined): PagedList<FlightView> {
  return wholeList(async () => (await ask())?.map(viewOf));
}
