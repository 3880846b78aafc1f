import { Component, EventEmitter, Input, Output } from '@angular/core';
import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import car from '@icons/car.svg';
import helpCircleOutline from '@icons/help-circle-outline.svg';
import train from '@icons/train.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { CardAction, CardBlock } from './order-card.models';

addIcons({ airplane, bed, car, helpCircleOutline, train });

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

  protected onTap(event: Event, action: CardAction): void {
    // The click would also reach the row around the card, which opens the order's details.
    event.stopPropagation();
    event.preventDefault();
    this.act.emit(action);
  }
}
