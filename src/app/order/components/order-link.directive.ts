import { Directive, Input } from '@angular/core';
import { injectOpenPage } from '@app/core/routing/open-page';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { OrderType } from '../models/product-tabs';

/** Lets a card open the details of its order. */
@Directive({
  selector: '[appOrderLink]',
  // No button, since a card holds buttons of its own.
  host: {
    class: 'ui-opens',
    role: 'link',
    tabindex: '0',
    '(click)': 'goToDetailPage()',
    '(keydown.enter)': 'onEnter($event)',
  },
})
export class OrderLinkDirective extends MarkableDirective {
  /** The order's id. */
  @Input({ required: true }) appOrderLink = '';
  @Input({ required: true }) orderType: OrderType = 'Flight';

  private readonly openPage = injectOpenPage();

  protected goToDetailPage(): void {
    const idName = this.orderType === 'Car' ? 'Id' : 'orderId';
    this.openPage(`order-${this.orderType.toLowerCase()}-detail`, { [idName]: this.appOrderLink });
  }

  // Ignores Enter on a button inside the card.
  protected onEnter({ target, currentTarget }: Event): void {
    if (target === currentTarget) this.goToDetailPage();
  }
}
