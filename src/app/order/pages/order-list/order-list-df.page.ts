import { Component } from '@angular/core';
import { OrderItemDfComponent } from '../../components/order-card/order-item-df.component';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { ComingTripsComponent } from './coming-trips.component';
import { LongListDirective } from './long-list.directive';
import { OrderListFrameComponent } from './order-list-frame.component';
import { OrderListBase } from './order-list.base';
import { orderListTexts } from './order-list.texts';

@Component({
  selector: 'app-order-list_df',
  templateUrl: './order-list-df.page.html',
  imports: [ComingTripsComponent, LongListDirective, OrderItemDfComponent, OrderLinkDirective, OrderListFrameComponent],
})
export class OrderListDfPage extends OrderListBase {
  readonly langOpt = orderListTexts.chinese;
  protected readonly extraPayWays = [this.tmcService.getQuickexpressPayWay()];
}
