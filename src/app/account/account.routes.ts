import { Routes } from '@angular/router';
import { LoginGuard } from '@app/core/routing/login.guard';
import { pageRoute } from '@app/core/routing/page-route';
import { StyleRouteGuard } from '@app/core/routing/style-route.guard';

export const accountRoutes: Routes = [
  pageRoute('account-setting', [LoginGuard], () =>
    import('./pages/account-setting/account-setting.page').then((m) => m.AccountSettingPage),
  ),
  pageRoute('account-setting_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/account-setting/account-setting-en.page').then((m) => m.AccountSettingEnPage),
  ),
  pageRoute('account-security', [LoginGuard], () =>
    import('./pages/account-security/account-security.page').then((m) => m.AccountSecurityPage),
  ),
  pageRoute('account-security_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/account-security/account-security-en.page').then((m) => m.AccountSecurityEnPage),
  ),
  pageRoute('account-device', [LoginGuard], () =>
    import('./pages/account-device/account-device.page').then((m) => m.AccountDevicePage),
  ),
  pageRoute('account-dingtalk', [LoginGuard], () =>
    import('./pages/account-dingtalk/account-dingtalk.page').then((m) => m.AccountDingtalkPage),
  ),
  pageRoute('account-wechat', [LoginGuard], () =>
    import('./pages/account-wechat/account-wechat.page').then((m) => m.AccountWechatPage),
  ),
  pageRoute('account-email', [LoginGuard], () =>
    import('./pages/binding-steps/account-email.page').then((m) => m.AccountEmailPage),
  ),
  pageRoute('account-email_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/binding-steps/account-email.page').then((m) => m.AccountEmailEnPage),
  ),
  pageRoute('account-password', [LoginGuard], () =>
    import('./pages/account-password/account-password.page').then((m) => m.AccountPasswordPage),
  ),
  pageRoute('account-password_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/account-password/account-password.page').then((m) => m.AccountPasswordEnPage),
  ),
  pageRoute('account-pay-password', [LoginGuard], () =>
    import('./pages/account-pay-password/account-pay-password.page').then((m) => m.AccountPayPasswordPage),
  ),
  pageRoute('account-bind', [LoginGuard], () =>
    import('./pages/account-bind/account-bind.page').then((m) => m.AccountBindPage),
  ),
  pageRoute('account-mobile', [LoginGuard], () =>
    import('./pages/account-mobile/account-mobile.page').then((m) => m.AccountMobilePage),
  ),
  pageRoute('account-mobile_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/binding-steps/account-mobile-en.page').then((m) => m.AccountMobileEnPage),
  ),
  pageRoute('account-items', [StyleRouteGuard], () =>
    import('./pages/account-items/account-items.page').then((m) => m.AccountItemsPage),
  ),
  pageRoute('account-items_en', [StyleRouteGuard], () =>
    import('./pages/account-items/account-items-en.page').then((m) => m.AccountItemsEnPage),
  ),
  pageRoute('hr-invitation', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/hr-invitation/hr-invitation.page').then((m) => m.HrInvitationPage),
  ),
  pageRoute('confirm-information', [], () =>
    import('./pages/confirm-information/confirm-information.page').then((m) => m.ConfirmInformationPage),
  ),
  pageRoute('hr-invitation-list', [StyleRouteGuard], () =>
    import('./pages/hr-invitation-list/hr-invitation-list.page').then((m) => m.HrInvitationListPage),
  ),
  pageRoute('hr', [StyleRouteGuard], () => import('./pages/hr/hr.page').then((m) => m.HrPage)),
  pageRoute(
    'hr-invitation-search',
    [StyleRouteGuard],
    () => import('./pages/hr-invitation-search/hr-invitation-search.page').then((m) => m.HrInvitationSearchPage),
    { needsPageBeneath: true },
  ),
  pageRoute('member-detail', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/member-detail/member-detail.page').then((m) => m.MemberDetailPage),
  ),
  pageRoute('member-credential-list', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/member-credential-list/member-credential-list.page').then((m) => m.MemberCredentialListPage),
  ),
  pageRoute('member-credential-management', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/member-credential-management/member-credential-management.page').then(
      (m) => m.MemberCredentialManagementPage,
    ),
  ),
  pageRoute('member-credential-management_en', [LoginGuard, StyleRouteGuard], () =>
    import('./pages/member-credential-management/member-credential-management-en.page').then(
      (m) => m.MemberCredentialManagementEnPage,
    ),
  ),
  pageRoute('select-customer', [], () =>
    import('./pages/select-customer/select-customer.page').then((m) => m.SelectCustomerPage),
  ),
  pageRoute('crop-avatar', [], () => import('./pages/crop-avatar/crop-avatar.page').then((m) => m.CropAvatarPage), {
    needsPageBeneath: true,
  }),
  pageRoute('function-test', [], () =>
    import('./pages/function-test/function-test.page').then((m) => m.FunctionTestPage),
  ),
  pageRoute('contact-us', [], () => import('./pages/contact-us/contact-us.page').then((m) => m.ContactUsPage)),
  pageRoute('developer-options', [], () =>
    import('./pages/developer-options/developer-options.page').then((m) => m.DeveloperOptionsPage),
  ),
];
