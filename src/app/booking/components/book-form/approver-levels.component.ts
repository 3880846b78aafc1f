import { Component, Input } from '@angular/core';
import { TimelineItemComponent } from '@app/shared/components/timeline/timeline-item.component';
import { TimelineComponent } from '@app/shared/components/timeline/timeline.component';
import { BookingTexts } from '../../form/booking.texts';
import { BookingBlock } from '../../form/form.models';

/** The passenger's own approvers, when the order goes to them. */
@Component({
  selector: 'app-book-approver-levels',
  template: `
    @if (block.isShowApprove && block.credentialStaffApprovers.length) {
      <h2 class="ui-section">{{ langOpt.approvers }}</h2>
      <app-timeline class="ui-card ui-card__pad" [hideLastTimeLineTail]="false">
        @for (level of block.credentialStaffApprovers; track level) {
          <app-timeline-item>
            {{ langOpt.level(level.Tag) }}
            @for (approver of level.approvers; track approver) {
              <span>{{ approver.Name }}({{ level.Type === 1 ? langOpt.allApprove : langOpt.anyApproves }}) </span>
            }
          </app-timeline-item>
        }
      </app-timeline>
    }
  `,
  styles: ':host { display: contents; }',
  imports: [TimelineComponent, TimelineItemComponent],
})
export class ApproverLevelsComponent {
  @Input({ required: true }) block!: BookingBlock;
  @Input({ required: true }) langOpt!: BookingTexts;
}
