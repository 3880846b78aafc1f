import { Component, ContentChildren, Input, QueryList } from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { TimelineItemComponent } from './timeline-item.component';

/** A column of entries joined by a line, such as the approval levels of a booking. */
@Component({
  selector: 'app-timeline',
  template: '<ng-content />',
  styles: ':host { display: block; }',
  host: { role: 'list' },
})
export class TimelineComponent {
  @Input() hideLastTimeLineTail = true;

  private readonly timers = new Timers();

  @ContentChildren(TimelineItemComponent, { descendants: true })
  set items(items: QueryList<TimelineItemComponent>) {
    // The items may already have been drawn in this round of change detection.
    this.timers.after(0, () => items.forEach((item) => (item.last = this.hideLastTimeLineTail && item === items.last)));
  }
}
