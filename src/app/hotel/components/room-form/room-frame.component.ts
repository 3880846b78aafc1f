import { Component, Input } from '@angular/core';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import type { RoomBookingBase } from '../../booking/room-booking.base';
import { RoomRulesComponent } from '../room-rules/room-rules.component';

/** The members of the page that the frame uses. */
export type FramedPage = Pick<
  RoomBookingBase,
  'flow' | 'langOpt' | 'bills' | 'searchPath' | 'isShowPayTypes' | 'getRoomPlanRulesDesc'
>;

/** The parts around the guests on all pages that book rooms. Content marked `footer` is shown above the total. */
@Component({
  selector: 'app-room-frame',
  template: `
    <app-booking-frame
      [flow]="page.flow"
      [langOpt]="page.langOpt"
      [emptyText]="page.langOpt.noRooms"
      [searchPath]="page.searchPath"
      [asksBeforeRetry]="false"
      [bills]="page.bills"
      [hasFeeCaption]="isDefaultStyle"
      [isCaretDown]="!isDefaultStyle"
      [isDisabled]="isDisabled"
      (book)="page.flow.submit()"
    >
      <ng-content />
      @if (page.flow.form; as form) {
        @if (page.isShowPayTypes(form)) {
          <app-book-pay-types [form]="form" [langOpt]="page.langOpt" [hasTimeLimit]="false" />
        }
        @if (isDefaultStyle) {
          <app-room-rules [rules]="page.getRoomPlanRulesDesc(form.vmCombindInfos[0])" [langOpt]="page.langOpt" />
        }
      }
      <ng-content select="[footer]" ngProjectAs="[footer]" />
    </app-booking-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [BOOKING_CONTROLS, RoomRulesComponent],
})
export class RoomFrameComponent {
  @Input({ required: true }) page!: FramedPage;
  @Input() isDisabled = false;
  /** Shows the first room's terms once below all guests, not with each room. */
  @Input() isDefaultStyle = false;
}
