import { PassengerBookInfo } from './passenger-list';

export const NO_POLICY_FILTER = 'isUnFilterPolicy';

/** A marked copy of the entry whose policy is to colour the offers, or no policy at all. */
export type PolicyFilter<Entry> = Entry | typeof NO_POLICY_FILTER;

/** What confirming means when the user has tapped nothing. No result leaves the filter as it is. */
export function untouchedFilter<Entry extends PassengerBookInfo>(entries: Entry[]): PolicyFilter<Entry> | undefined {
  const implied =
    entries.length === 1
      ? entries.find(({ isFilterPolicy }) => isFilterPolicy)
      : entries.find(({ isReselect }) => isReselect);
  if (implied) return { ...implied, isFilterPolicy: true };
  return entries.some(({ isFilterPolicy }) => isFilterPolicy) ? undefined : NO_POLICY_FILTER;
}
