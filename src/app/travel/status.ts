import { dateText, dateTimeText } from '@app/shared/calendar/date-texts';
import { TravelFormStatusType } from './travel.models';

/** How an application or a task has ended. */
export type Stamp = 'pass' | 'deny' | 'close' | 'overdue';

const { Pass, Refuse, Waiting, WaiteSubmit, Closed } = TravelFormStatusType;

const stamps: Partial<Record<number, Stamp>> = { [Pass]: 'pass', [Refuse]: 'deny', [Closed]: 'close' };
const colours: Partial<Record<number, string>> = {
  [Pass]: 'is-done',
  [Refuse]: 'is-refused',
  [Waiting]: 'is-wait',
  [WaiteSubmit]: 'is-open',
};

export function stampsOf(status: number, isOverdue?: boolean): Stamp[] {
  return [stamps[status], isOverdue ? ('overdue' as const) : undefined].filter((stamp) => !!stamp);
}

/** The class of a `.ui-state`. */
export const colourOf = (status: number) => colours[status] ?? 'is-closed';

export const dottedDate = (time?: string, hasTime = false) =>
  (hasTime ? dateTimeText : dateText)(time).replaceAll('-', '.');
