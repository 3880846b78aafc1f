import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const travelRoutes: Routes = [
  pageRoute('demand-list', [], comingSoon),
  pageRoute('approval-task', [StyleRouteGuard], comingSoon),
  pageRoute('approval-task_en', [StyleRouteGuard], comingSoon),
  pageRoute('business-list', [StyleRouteGuard], comingSoon),
  pageRoute('business-list_en', [StyleRouteGuard], comingSoon),
  pageRoute('add-apply', [StyleRouteGuard], comingSoon),
  pageRoute('add-apply_en', [StyleRouteGuard], comingSoon),
  pageRoute('travel-apply-detail', [StyleRouteGuard], comingSoon),
  pageRoute('travel-apply-detail_en', [StyleRouteGuard], comingSoon),
  pageRoute('workflow-list', [], comingSoon),
];
