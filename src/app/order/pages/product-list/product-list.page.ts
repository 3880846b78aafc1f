import { Component } from '@angular/core';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { DISPLAYED_TABS, ProductItem } from '../../models/product-tabs';

/** The products as plain rows that lead to their order lists. */
@Component({
  selector: 'app-product-list',
  imports: [PAGE_CONTROLS],
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>我的订单</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <ion-list class="ui-card">
        @for (product of products; track product.value) {
          <ion-item button detail [lines]="$last ? 'none' : 'inset'" (click)="goToProductTab(product)">
            <ion-icon slot="start" color="primary" aria-hidden="true" [src]="product.imageSrc" />
            <ion-label>{{ product.label }}</ion-label>
          </ion-item>
        }
      </ion-list>
    </ion-content>
  `,
})
export class ProductListComponent {
  protected readonly products = DISPLAYED_TABS;
  private readonly openPage = injectOpenPage();

  protected goToProductTab({ value }: ProductItem): void {
    this.openPage('order-list', { tabId: value });
  }
}
