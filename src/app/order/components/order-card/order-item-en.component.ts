import { Component } from '@angular/core';
import { OrderEntity } from '../../models/order.models';
import { baseBlocks } from './base-blocks';
import { CarItemEnComponent } from './car-item.component';
import { OrderBlockComponent } from './order-block.component';
import { OrderCardBase } from './order-card.base';
import { orderCardTexts } from './order-card.texts';

/** An order in the English list. */
@Component({
  selector: 'app-order-item_en',
  template: `
    @for (block of blocks; track $index) {
      <app-order-block [block]="block" (act)="onAction($event)" />
    }
    @if (order?.OrderCars?.length) {
      <app-car-item-en [order]="order" />
    }
  `,
  styles: ':host { display: block; }',
  imports: [CarItemEnComponent, OrderBlockComponent],
})
export class OrderItemEnComponent extends OrderCardBase {
  protected readonly blocksOf = (order: OrderEntity) => baseBlocks(order, orderCardTexts.english);
}
