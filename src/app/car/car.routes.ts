import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';

export const carRoutes: Routes = [
  pageRoute('rental-car', [], () => import('./pages/rental-car/rental-car.page').then((m) => m.RentalCarPage)),
  pageRoute('open-rental-car', [], () =>
    import('./pages/open-rental-car/open-rental-car.page').then((m) => m.OpenRentalCarPage),
  ),
];
