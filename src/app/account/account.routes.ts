import { Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { comingSoon, pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

const loadPasswordPage = () =>
  import('./pages/account-password/account-password.page').then((m) => m.AccountPasswordPage);
const loadMobilePage = () => import('./pages/account-mobile/account-mobile.page').then((m) => m.AccountMobilePage);

export const accountRoutes: Routes = [
  pageRoute('account-setting', [LoginGuard], () =>
    import('./pages/account-setting/account-setting.page').then((m) => m.AccountSettingPage),
  ),
  pageRoute('account-setting_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/account-setting/account-setting-en.page').then((m) => m.AccountSettingEnPage),
  ),
  pageRoute('account-security', [LoginGuard], comingSoon),
  pageRoute('account-security_en', [LoginGuard, StyleRouteGuard], comingSoon),
  pageRoute('account-device', [LoginGuard], comingSoon),
  pageRoute('account-dingtalk', [LoginGuard], comingSoon),
  pageRoute('account-wechat', [LoginGuard], comingSoon),
  pageRoute('account-email', [LoginGuard], comingSoon),
  pageRoute('account-email_en', [LoginGuard, StyleRouteGuard], comingSoon),
  pageRoute('account-password', [LoginGuard], loadPasswordPage),
  pageRoute('account-password_en', [LoginGuard, StyleRouteGuard], loadPasswordPage),
  pageRoute('account-pay-password', [LoginGuard], comingSoon),
  pageRoute('account-bind', [LoginGuard], comingSoon),
  pageRoute('account-mobile', [LoginGuard], loadMobilePage),
  pageRoute('account-mobile_en', [LoginGuard, StyleRouteGuard], loadMobilePage),
  pageRoute('account-items', [StyleRouteGuard], comingSoon),
  pageRoute('account-items_en', [StyleRouteGuard], comingSoon),
  pageRoute('hr-invitation', [LoginGuard, StyleRouteGuard], comingSoon),
  pageRoute('confirm-information', [], comingSoon),
  pageRoute('hr-invitation-list', [StyleRouteGuard], comingSoon),
  pageRoute('hr', [StyleRouteGuard], comingSoon),
  pageRoute('hr-invitation-search', [StyleRouteGuard], comingSoon),
  pageRoute('member-detail', [LoginGuard, StyleRouteGuard], comingSoon),
  pageRoute('member-credential-list', [StyleRouteGuard], comingSoon),
  pageRoute('member-credential-management', [LoginGuard, StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('member-credential-management_en', [LoginGuard, StyleRouteGuard], comingSoon, { leaveGuard: true }),
  pageRoute('select-customer', [], () =>
    import('./pages/select-customer/select-customer.page').then((m) => m.SelectCustomerPage),
  ),
  pageRoute('crop-avatar', [], comingSoon),
  pageRoute('function-test', [], comingSoon),
  pageRoute('contact-us', [], comingSoon),
  pageRoute('developer-options', [], comingSoon),
];
