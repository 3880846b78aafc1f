import { Component, EventEmitter, Input, Output } from '@angular/core';
import { LatestRequest } from '@app/core/async/latest-request';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** Stands in place of an order that is being loaded, could not be loaded, or is not there. */
@Component({
  selector: 'app-no-order',
  template: `
    @if (request?.isLoading) {
      <app-or-comp>正在获取订单详情...</app-or-comp>
      <app-skeleton-rows shape="card" [count]="3" />
    } @else if (request?.failure; as reason) {
      <app-load-failure [reason]="reason" (retry)="retry.emit()" />
    } @else {
      <app-empty-notice text="暂无数据" />
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class NoOrderComponent {
  @Input({ required: true }) request?: LatestRequest;
  @Output() readonly retry = new EventEmitter<void>();
}
