import { Component } from '@angular/core';
import { OrderItemComponent } from '../../components/order-card/order-item.component';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { ComingTripsComponent } from './coming-trips.component';
import { LongListDirective } from './long-list.directive';
import { OrderListFrameComponent } from './order-list-frame.component';
import { OrderListBase } from './order-list.base';
import { orderListTexts } from './order-list.texts';

@Component({
  selector: 'app-order-list',
  templateUrl: './order-list.page.html',
  imports: [ComingTripsComponent, LongListDirective, OrderItemComponent, OrderLinkDirective, OrderListFrameComponent],
})
export class OrderListPage extends OrderListBase {
  readonly langOpt = orderListTexts.chinese;
}
