import { Component, Input } from '@angular/core';
import searchOutline from '@icons/search-outline.svg';
import { addIcons } from '@app/core/icons';
import { TabsContainerComponent, TabsOptions } from '@app/shared/components/tabs-container/tabs-container.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { ProductItem } from '../../models/product-tabs';
import { OrderFeed } from './order-feed';
import type { OrderListBase } from './order-list.base';

addIcons({ searchOutline });

/** All that stands around the cards of an order list. */
@Component({
  selector: 'app-order-list-frame',
  templateUrl: './order-list-frame.component.html',
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [PAGE_CONTROLS, TabsContainerComponent],
})
export class OrderListFrameComponent {
  @Input({ required: true }) page!: OrderListBase;
  @Input() canPullToRefresh = false;

  protected readonly tabOptions: TabsOptions<ProductItem> = { displayNameKey: 'label', valueKey: 'value' };

  protected get feed(): OrderFeed {
    return this.page.feed;
  }

  protected get ordersCount(): string {
    const { orders, dataCount } = this.feed;
    return orders.failure && !orders.items.length ? '' : countText(orders.items.length, dataCount);
  }

  protected get tripsCount(): string {
    const { myTrips, myTripsTotalCount } = this.feed;
    return countText(myTrips.items.length, myTripsTotalCount);
  }
}

/** While the other list is shown, none is loaded: "(0/6)" would look as if nothing were left. */
function countText(loaded: number, total?: number): string {
  if (!total) return '';
  return loaded ? `(${loaded}/${total})` : `(${total})`;
}
