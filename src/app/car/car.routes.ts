import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';

export const carRoutes: Routes = [
  pageRoute('rental-car', [], comingSoon),
  pageRoute('open-rental-car', [], comingSoon),
];
