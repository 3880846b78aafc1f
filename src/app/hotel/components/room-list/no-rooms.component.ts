import { Component, EventEmitter, Input, Output } from '@angular/core';
import { LatestRequest } from '@app/core/async/latest-request';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** Shown instead of a hotel's rooms. The content is the text for a hotel without rooms. */
@Component({
  selector: 'app-no-rooms',
  template: `
    @if (loading.isLoading) {
      <app-skeleton-rows shape="picture" [count]="3" />
    } @else if (loading.failure; as reason) {
      <app-load-failure class="ui-card" [reason]="reason" [isCompact]="true" (retry)="retry.emit()" />
    }
    <div role="status">
      @if (!loading.isLoading && !loading.failure) {
        <app-or-comp><ng-content /></app-or-comp>
      }
    </div>
  `,
  imports: [PAGE_CONTROLS],
})
export class NoRoomsComponent {
  @Input({ required: true }) loading!: LatestRequest;
  @Output() readonly retry = new EventEmitter<void>();
}
