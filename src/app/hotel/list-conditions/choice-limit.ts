import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { tooManyText } from './list-conditions.texts';

/** How many of one group may be chosen together. */
export const MOST_CHOICES = 3;

export function tellLimit(groupLabel = ''): void {
  AppHelper.toast(localize(tooManyText)(groupLabel), 1000, 'middle');
}
