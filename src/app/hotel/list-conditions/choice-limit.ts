import { AppHelper } from '@app/core/app-helper/app-helper';
import { limitTexts } from './list-conditions.texts';

/** How many of one group may be chosen together. */
export const MOST_CHOICES = 3;

export function tellLimit(groupLabel = '', tooMany = limitTexts.chinese.tooMany): void {
  AppHelper.toast(groupLabel + tooMany, 1000, 'middle');
}
