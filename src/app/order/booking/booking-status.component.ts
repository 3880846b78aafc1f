import { Component, Input } from '@angular/core';
import { EmptyNoticeComponent } from '@app/shared/components/empty-notice/empty-notice.component';
import { LoadFailureComponent } from '@app/shared/components/load-failure/load-failure.component';
import { SkeletonRowsComponent } from '@app/shared/components/skeleton-rows/skeleton-rows.component';
import type { BookingFlow } from './booking-flow';

/** What a booking page shows while it has no form. */
@Component({
  selector: 'app-booking-status',
  template: `
    @if (flow.failure) {
      <app-load-failure
        [reason]="texts.requestFailed"
        [retryText]="texts.retry"
        (retry)="flow.refresh(asksBeforeRetry)"
      />
    } @else if (flow.isEmpty) {
      <app-empty-notice [text]="emptyText" />
    } @else {
      <app-skeleton-rows shape="card" [count]="3" />
    }
  `,
  styles: ':host { display: contents; }',
  imports: [EmptyNoticeComponent, LoadFailureComponent, SkeletonRowsComponent],
})
export class BookingStatusComponent {
  @Input({ required: true }) flow!: Pick<BookingFlow<unknown>, 'failure' | 'isEmpty' | 'refresh'>;
  @Input({ required: true }) texts!: { requestFailed: string; retry: string };
  @Input({ required: true }) emptyText!: string;
  @Input() asksBeforeRetry = true;
}
