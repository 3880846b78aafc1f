import { Component } from '@angular/core';

/** One entry of a timeline: a ring, a line down to the next entry, and its content beside them. */
@Component({
  selector: 'app-timeline-item',
  template: '<ng-content />',
  styleUrl: './timeline-item.component.scss',
  host: { role: 'listitem', '[class.is-last]': 'last' },
})
export class TimelineItemComponent {
  /** Set by the timeline. */
  last = false;
}
