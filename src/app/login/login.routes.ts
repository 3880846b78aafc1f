import { Routes } from '@angular/router';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const loginRoutes: Routes = [
  pageRoute('register', [], comingSoon),
  pageRoute('register_en', [StyleRouteGuard], comingSoon),
  pageRoute('login', [StyleRouteGuard], comingSoon),
  pageRoute('login_en', [StyleRouteGuard], comingSoon),
  pageRoute('password-check', [], comingSoon),
  pageRoute('password-check_en', [StyleRouteGuard], comingSoon),
  pageRoute('password-valid', [], comingSoon),
  pageRoute('password-reset', [], comingSoon),
  pageRoute('switch-company', [StyleRouteGuard], comingSoon),
  pageRoute('no-authorize', [], comingSoon),
];
