import { Component, Directive, EventEmitter, Input, Output } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { DayModel } from '../calendar.models';
import { calendarTexts } from '../calendar.texts';
import { isWeekend } from '../days';

/** One day of the month grid. It only reads its record, which the page and the service change in place. */
@Directive()
export abstract class DayBaseComponent {
  @Input({ required: true }) dayModel?: DayModel;
  @Output() readonly daySelected = new EventEmitter<DayModel>();

  abstract readonly hasSmallTexts: boolean;
  private readonly unavailable = localize(calendarTexts).unavailable;

  classesOf(day: DayModel): string {
    if (day.firstSelected && day.lastSelected) return 'is-end';
    if (day.firstSelected) return 'is-end is-first';
    if (day.lastSelected) return 'is-end is-last';
    return day.isBetweenDays ? `is-between ${toneOf(day)}` : toneOf(day);
  }

  /** Begins with the visible words in their order, because voice control users say what they see. */
  labelOf(day: DayModel): string {
    const words = this.hasSmallTexts
      ? [day.dayoff && '休', day.topDesc, day.displayName, this.bottomDescOf(day)]
      : [day.displayName];
    const shown = [...words, day.hasToolTip && day.toolTipMsg].filter(Boolean).join('');
    return `${shown}, ${day.date} ${day.dayOfWeekName}${day.enabled ? '' : `, ${this.unavailable}`}`;
  }

  /** The text below the number. A text with "程" could be confused with "去程" and "返程" (the legs of the trip) above it. */
  bottomDescOf({ bottomDesc, lunarInfo }: DayModel): string | undefined {
    return bottomDesc?.includes('程') ? lunarInfo?.lunarDayName : bottomDesc;
  }
}

function toneOf(day: DayModel): string {
  if (!day.enabled) return 'is-off';
  if (day.dayoff) return 'is-rest';
  return isWeekend(day.dayOfWeek) && !day.isToday ? 'is-weekend' : '';
}

@Component({ selector: 'app-day', templateUrl: './day.component.html', styleUrl: './day.component.scss' })
export class DayComponent extends DayBaseComponent {
  readonly hasSmallTexts = true;
}

@Component({ selector: 'app-day-en', templateUrl: './day.component.html', styleUrl: './day.component.scss' })
export class DayEnComponent extends DayBaseComponent {
  readonly hasSmallTexts = false;
}
