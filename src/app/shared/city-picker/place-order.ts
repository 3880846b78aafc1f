/** A sorted copy: the hot places, then the others, each by `Sequence`. */
export const hotFirst = <Place extends { IsHot?: boolean; Sequence?: number }>(places: readonly Place[]) =>
  [...places].sort((a, b) => Number(!a.IsHot) - Number(!b.IsHot) || (a.Sequence ?? 0) - (b.Sequence ?? 0));
