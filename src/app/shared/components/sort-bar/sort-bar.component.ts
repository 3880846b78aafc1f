import { Component, EventEmitter, Input, Output } from '@angular/core';
import arrowDownOutline from '@icons/arrow-down-outline.svg';
import arrowUpOutline from '@icons/arrow-up-outline.svg';
import funnelOutline from '@icons/funnel-outline.svg';
import logoYen from '@icons/logo-yen.svg';
import timeOutline from '@icons/time-outline.svg';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '../../page-controls';

addIcons({ arrowDownOutline, arrowUpOutline, funnelOutline, logoYen, timeOutline });

export type SortBarTab = 'none' | 'filter' | 'time' | 'price';

export const sortBarTexts = {
  filter: '筛选',
  time: '时间',
  price: '价格',
  earlyFirst: '从早到晚',
  lateFirst: '从晚到早',
  cheapFirst: '从低到高',
  dearFirst: '从高到低',
};

/** The filter and sort bar at the foot of a list of journeys. */
@Component({
  selector: 'app-sort-bar',
  templateUrl: './sort-bar.component.html',
  imports: [PAGE_CONTROLS],
})
export class SortBarComponent {
  @Input() langOpt = sortBarTexts;
  @Input() activeTab: SortBarTab = 'none';
  @Input() isFiltered = false;
  @Input() isEarlyFirst = false;
  @Input() isCheapFirst = false;
  /** Shows the sort direction as an arrow. Set this if the words would not fit. */
  @Input() hasArrows = false;
  @Output() readonly filter = new EventEmitter<void>();
  @Output() readonly timeOrder = new EventEmitter<void>();
  @Output() readonly priceOrder = new EventEmitter<void>();
}
