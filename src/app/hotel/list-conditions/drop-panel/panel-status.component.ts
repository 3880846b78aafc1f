import { Component, EventEmitter, Input, Output } from '@angular/core';
import { LatestRequest } from '@app/core/async/latest-request';
import { LoadFailureComponent } from '@app/shared/components/load-failure/load-failure.component';
import { OrComponent } from '@app/shared/components/or/or.component';
import { SkeletonRowsComponent } from '@app/shared/components/skeleton-rows/skeleton-rows.component';

/** Shown in a panel that has no choices. */
@Component({
  selector: 'app-panel-status',
  template: `
    @if (load.isLoading) {
      <app-skeleton-rows shape="line" />
    } @else if (load.failure) {
      <app-load-failure [reason]="load.failure" [isCompact]="true" (retry)="retry.emit()" />
    } @else {
      <app-or-comp>暂无数据</app-or-comp>
    }
  `,
  styles: `
    :host {
      flex: 1;
      align-self: center;
    }
  `,
  imports: [LoadFailureComponent, OrComponent, SkeletonRowsComponent],
})
export class PanelStatusComponent {
  @Input({ required: true }) load = new LatestRequest();
  @Output() readonly retry = new EventEmitter<void>();
}
