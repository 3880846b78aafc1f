import { TrafficlineEntity } from '@app/tmc/models/place.models';

/** A sorted copy: the hot places, then the others, each by `Sequence`. */
export const hotFirst = <Place extends TrafficlineEntity>(places: readonly Place[]) =>
  [...places].sort((a, b) => Number(!a.IsHot) - Number(!b.IsHot) || (a.Sequence ?? 0) - (b.Sequence ?? 0));
