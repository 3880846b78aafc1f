import { Component, EventEmitter, Output } from '@angular/core';
import { OrderFlightTicketType } from '../../models/order-status.models';
import { OrderEntity, OrderFlightTicketEntity } from '../../models/order.models';
import { isOneOf } from '../../order-rules';
import { stayLinesOf } from './card-parts';
import { dfBlocks } from './df-blocks';
import { CarItemDfComponent } from './car-item.component';
import { OrderBlockComponent } from './order-block.component';
import { OrderCardBase } from './order-card.base';
import { AbolishHotelEvent, CardAction, FlightChangeEvent, HotelSmsEvent } from './order-card.models';

/** An order in the default style's list, which also changes GP tickets and acts on hotel stays. */
@Component({
  selector: 'app-order-item-df',
  template: `
    @for (block of blocks; track $index) {
      <app-order-block [block]="block" (act)="onAction($event)" />
    }
    @if (order?.OrderCars?.length) {
      <app-car-item-df [order]="order" />
    }
  `,
  styles: ':host { display: block; }',
  imports: [CarItemDfComponent, OrderBlockComponent],
})
export class OrderItemDfComponent extends OrderCardBase {
  @Output() readonly exchangeFlightGpTicket = new EventEmitter<FlightChangeEvent>();
  @Output() readonly abolishHotelOrder = new EventEmitter<AbolishHotelEvent>();
  @Output() readonly verifySMSCode = new EventEmitter<HotelSmsEvent>();
  @Output() readonly getVerifySMSCode = new EventEmitter<HotelSmsEvent>();

  protected readonly blocksOf = dfBlocks;

  protected override perform(action: CardAction, order: OrderEntity): unknown {
    switch (action.kind) {
      case 'cancelStay':
        return this.cancelStay({ orderId: order.Id, orderHotelId: action.stay.Id }, stayLinesOf(order, action.stay));
      case 'verifySMSCode':
      case 'getVerifySMSCode':
        return this[action.kind].emit({ orderId: order.Id, orderHotel: action.stay });
      default:
        return super.perform(action, order);
    }
  }

  protected override changeOutputOf({ TicketType }: OrderFlightTicketEntity): EventEmitter<FlightChangeEvent> {
    return isOneOf(TicketType, OrderFlightTicketType.GP) ? this.exchangeFlightGpTicket : this.exchangeFlightTicket;
  }

  private async cancelStay(event: AbolishHotelEvent, stay: string[]): Promise<void> {
    if (await this.confirmCancellation(stay)) this.submit(this.abolishHotelOrder, event);
  }
}
