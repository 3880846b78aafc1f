import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const travelRoutes: Routes = [
  pageRoute('demand-list', [], () => import('./pages/demand-list/demand-list.page').then((m) => m.DemandListPage)),
  pageRoute('approval-task', [StyleRouteGuard], () =>
    import('./pages/approval-task/approval-task.page').then((m) => m.ApprovalTaskPage),
  ),
  pageRoute('approval-task_en', [StyleRouteGuard], () =>
    import('./pages/approval-task/approval-task.page').then((m) => m.ApprovalTaskEnPage),
  ),
  pageRoute('business-list', [StyleRouteGuard], () =>
    import('./pages/business-list/business-list.page').then((m) => m.BusinessListPage),
  ),
  pageRoute('business-list_en', [StyleRouteGuard], () =>
    import('./pages/business-list/business-list.page').then((m) => m.BusinessListEnPage),
  ),
  pageRoute('add-apply', [StyleRouteGuard], () =>
    import('./pages/add-apply/add-apply.page').then((m) => m.AddApplyPage),
  ),
  pageRoute('add-apply_en', [StyleRouteGuard], () =>
    import('./pages/add-apply/add-apply.page').then((m) => m.AddApplyEnPage),
  ),
  pageRoute('travel-apply-detail', [StyleRouteGuard], () =>
    import('./pages/travel-apply-detail/travel-apply-detail.page').then((m) => m.TravelApplyDetailPage),
  ),
  pageRoute('travel-apply-detail_en', [StyleRouteGuard], () =>
    import('./pages/travel-apply-detail/travel-apply-detail.page').then((m) => m.TravelApplyDetailEnPage),
  ),
  pageRoute('workflow-list', [], () =>
    import('./pages/workflow-list/workflow-list.page').then((m) => m.WorkflowListPage),
  ),
];
