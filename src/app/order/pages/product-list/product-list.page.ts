import { Component } from '@angular/core';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { DISPLAYED_TABS, ProductItem } from '../../models/product-tabs';

/** The products as plain rows that lead to their order lists. */
@Component({
  selector: 'app-product-list',
  templateUrl: './product-list.page.html',
  imports: [PAGE_CONTROLS],
})
export class ProductListComponent {
  protected readonly products = DISPLAYED_TABS;
  private readonly openPage = injectOpenPage();

  protected goToProductTab({ value }: ProductItem): void {
    this.openPage('order-list', { tabId: value });
  }
}

@Component({
  selector: 'app-product-list',
  templateUrl: './product-list.page.html',
  imports: [PAGE_CONTROLS],
})
export class ProductListEnPage extends ProductListComponent {}
