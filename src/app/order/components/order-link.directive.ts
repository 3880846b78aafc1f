import { Directive, Input, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { OrderType } from '../models/product-tabs';

/** Lets a card open the details of its order. */
@Directive({
  selector: '[appOrderLink]',
  host: { tabindex: '0', '(click)': 'goToDetailPage()', '(keydown.enter)': 'onEnter($event)' },
})
export class OrderLinkDirective {
  /** The order's id. */
  @Input({ required: true }) appOrderLink = '';
  @Input({ required: true }) orderType: OrderType = 'Flight';

  private readonly router = inject(Router);

  protected goToDetailPage(): void {
    const path = AppHelper.getRoutePath(`order-${this.orderType.toLowerCase()}-detail`);
    this.router.navigate([path], { queryParams: { [this.orderType === 'Car' ? 'Id' : 'orderId']: this.appOrderLink } });
  }

  // Enter on one of the card's buttons means that button.
  protected onEnter({ target, currentTarget }: Event): void {
    if (target === currentTarget) this.goToDetailPage();
  }
}
