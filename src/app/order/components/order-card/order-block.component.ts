import { Component, EventEmitter, Input, Output } from '@angular/core';
import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import car from '@icons/car.svg';
import helpCircleOutline from '@icons/help-circle-outline.svg';
import train from '@icons/train.svg';
import { IonIcon, addIcons, iconAddress } from '@app/core/icons';
import { CardAction, CardBlock } from './order-card.models';

addIcons({ helpCircleOutline });

// Masks in place of ion-icon: each new shadow root makes the browser go through all the others.
const maskOf = (markup: string) => `url("${iconAddress(encodeURIComponent(markup))}")`;
const SIGNS = { airplane: maskOf(airplane), bed: maskOf(bed), car: maskOf(car), train: maskOf(train) };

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

  protected readonly signs = SIGNS;

  protected onTap(event: Event, action: CardAction): void {
    // The row around the card would open the order's details.
    event.stopPropagation();
    event.preventDefault();
    this.act.emit(action);
  }
}
