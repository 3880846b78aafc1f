import { PassengerBookInfo } from './passenger-list';

export const NO_POLICY_FILTER = 'isUnFilterPolicy';

/** The passenger whose policy colours the offers, as a marked copy of his entry, or no policy at all. */
export type PolicyFilter<Entry> = Entry | typeof NO_POLICY_FILTER;

/** The result if the user confirms without selecting anything. Undefined leaves the filter unchanged. */
export function untouchedFilter<Entry extends PassengerBookInfo>(entries: Entry[]): PolicyFilter<Entry> | undefined {
  const implied =
    entries.length === 1
      ? entries.find(({ isFilterPolicy }) => isFilterPolicy)
      : entries.find(({ isReselect }) => isReselect);
  if (implied) return { ...implied, isFilterPolicy: true };
  return entries.some(({ isFilterPolicy }) => isFilterPolicy) ? undefined : NO_POLICY_FILTER;
}
