import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { airplane, bed, car, helpCircleOutline, train } from 'ionicons/icons';
import { CardAction, CardBlock } from './order-card.models';

/** Draws one block of an order card, in plain elements: a list may hold hundreds of them. */
@Component({
  selector: 'app-order-block',
  templateUrl: './order-block.component.html',
  styleUrl: './order-block.component.scss',
  host: { class: 'ui-card ui-order' },
  imports: [IonIcon],
})
export class OrderBlockComponent {
  @Input({ required: true }) block?: CardBlock;
  @Output() readonly act = new EventEmitter<CardAction>();

  constructor() {
    addIcons({ airplane, bed, car, helpCircleOutline, train });
  }

  protected onTap(event: Event, action: CardAction): void {
    // The row around the card would open the order's details.
    event.stopPropagation();
    event.preventDefault();
    this.act.emit(action);
  }
}
