import { PagedList } from '@app/core/async/paged-list';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightView, viewOf } from './flight-status';

/** The answer to one request, as a list of one page. `ask` gives nothing when there is nothing to ask for. */
export function flightList(ask: () => Promise<FlightDynamicEntity[]> | undefined): PagedList<FlightView> {
  return new PagedList(async () => ({ items: ((await ask()) ?? []).map(viewOf), hasMore: false }));
}
