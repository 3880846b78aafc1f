import { Routes } from '@angular/router';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';
import { PasswordRecoveryGuard } from './password-recovery.guard';

export const loginRoutes: Routes = [
  pageRoute('register', [], () => import('./pages/register/register.page').then((m) => m.RegisterPage)),
  pageRoute('register_en', [StyleRouteGuard], () =>
    import('./pages/register/register-en.page').then((m) => m.RegisterEnPage),
  ),
  pageRoute('login', [StyleRouteGuard], () => import('./pages/login/login.page').then((m) => m.LoginPage)),
  pageRoute('login_en', [StyleRouteGuard], () => import('./pages/login/login-en.page').then((m) => m.LoginEnPage)),
  pageRoute('password-check', [], () =>
    import('./pages/password-check/password-check.page').then((m) => m.PasswordCheckPage),
  ),
  pageRoute('password-check_en', [StyleRouteGuard], () =>
    import('./pages/password-check/password-check-en.page').then((m) => m.PasswordCheckEnPage),
  ),
  pageRoute('password-valid', [PasswordRecoveryGuard], () =>
    import('./pages/password-valid/password-valid.page').then((m) => m.PasswordValidPage),
  ),
  pageRoute('password-reset', [PasswordRecoveryGuard], () =>
    import('./pages/password-reset/password-reset.page').then((m) => m.PasswordResetPage),
  ),
  pageRoute('switch-company', [StyleRouteGuard], () =>
    import('./pages/switch-company/switch-company.page').then((m) => m.SwitchCompanyPage),
  ),
  pageRoute('no-authorize', [], () => import('./pages/no-authorize/no-authorize.page').then((m) => m.NoAuthorizePage)),
];
