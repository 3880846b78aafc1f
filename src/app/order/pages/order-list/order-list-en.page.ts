import { Component } from '@angular/core';
import { OrderItemEnComponent } from '../../components/order-card/order-item-en.component';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { ComingTripsComponent } from './coming-trips.component';
import { LongListDirective } from './long-list.directive';
import { OrderListFrameComponent } from './order-list-frame.component';
import { OrderListBase } from './order-list.base';
import { orderListTexts } from './order-list.texts';

@Component({
  selector: 'app-order-list_en',
  templateUrl: './order-list-en.page.html',
  imports: [ComingTripsComponent, LongListDirective, OrderItemEnComponent, OrderLinkDirective, OrderListFrameComponent],
})
export class OrderListEnPage extends OrderListBase {
  readonly langOpt = orderListTexts.english;

  protected override async loadSearchModal() {
    const modals = await import('../../components/search-ticket-modal/search-ticket-modal.component');
    return modals.SearchTicketModalEnComponent;
  }
}
