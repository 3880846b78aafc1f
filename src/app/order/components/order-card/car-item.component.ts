import { Component, Directive, Input, OnChanges } from '@angular/core';
import { OrderEntity } from '../../models/order.models';
import { baseCarBlocks } from './base-blocks';
import { dfCarBlocks } from './df-blocks';
import { OrderBlockComponent } from './order-block.component';
import { CardBlock } from './order-card.models';
import { orderCardTexts } from './order-card.texts';

const template = '@for (block of blocks; track $index) { <app-order-block [block]="block" /> }';

/** The rides of an order. They have no actions. */
@Directive()
export abstract class CarItemBase implements OnChanges {
  @Input() order?: OrderEntity;
  protected blocks: CardBlock[] = [];

  protected abstract blocksOf(order: OrderEntity): CardBlock[];

  ngOnChanges(): void {
    this.blocks = this.order ? this.blocksOf(this.order) : [];
  }
}

@Component({ selector: 'app-car-item-df', template, imports: [OrderBlockComponent] })
export class CarItemDfComponent extends CarItemBase {
  protected readonly blocksOf = dfCarBlocks;
}

@Component({ selector: 'app-car-item', template, imports: [OrderBlockComponent] })
export class CarItemComponent extends CarItemBase {
  protected readonly blocksOf = (order: OrderEntity) => baseCarBlocks(order, orderCardTexts.chinese);
}

@Component({ selector: 'app-car-item-en', template, imports: [OrderBlockComponent] })
export class CarItemEnComponent extends CarItemBase {
  protected readonly blocksOf = (order: OrderEntity) => baseCarBlocks(order, orderCardTexts.english);
}
