import { Component } from '@angular/core';
import { OrderEntity } from '../../models/order.models';
import { baseBlocks } from './base-blocks';
import { CarItemComponent } from './car-item.component';
import { OrderBlockComponent } from './order-block.component';
import { OrderCardBase } from './order-card.base';
import { orderCardTexts } from './order-card.texts';

/** An order in the base style's list and in the agent's. */
@Component({
  selector: 'app-order-item',
  template: `
    @for (block of blocks; track $index) {
      <app-order-block [block]="block" (act)="onAction($event)" />
    }
    @if (order?.OrderCars?.length) {
      <app-car-item [order]="order" />
    }
  `,
  styles: ':host { display: block; }',
  imports: [CarItemComponent, OrderBlockComponent],
})
export class OrderItemComponent extends OrderCardBase {
  protected readonly blocksOf = (order: OrderEntity) => baseBlocks(order, orderCardTexts.chinese);
}
