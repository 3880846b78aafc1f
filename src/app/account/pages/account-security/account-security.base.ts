import { Directive, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import lockClosed from '@icons/lock-closed.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { addIcons } from '@app/core/icons';
import { injectOpenPage } from '@app/core/routing/open-page';
import { AccountInfo, AccountRequests } from '@app/tmc/account-requests';
import { BoundList, DINGTALK_METHODS, WECHAT_METHODS } from '../../bindings/bound-list';
import { accountSecurityTexts } from './account-security.texts';

addIcons({ lockClosed });

/** Shows the account's name, addresses and bindings, with links to the pages that change them. */
@Directive()
export abstract class AccountSecurityBasePage {
  abstract readonly langOpt: typeof accountSecurityTexts.chinese;

  readonly openPage = injectOpenPage();
  readonly isShowWechat = AppHelper.isApp() || AppHelper.isWechatH5() || AppHelper.isWechatMini();
  readonly isShowDingtalk = AppHelper.isApp() || AppHelper.isDingtalkH5();
  readonly wechatList = new BoundList(WECHAT_METHODS).list;
  readonly dingtalkList = new BoundList(DINGTALK_METHODS).list;
  readonly loading = new LatestRequest();
  accountInfo: AccountInfo | null = null;

  private readonly accountRequests = inject(AccountRequests);

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => this.load());
  }

  load(): void {
    this.loading.run(
      () => this.accountRequests.getAccountInfo(),
      (account) => (this.accountInfo = account),
    );
    void this.wechatList.refresh();
    void this.dingtalkList.refresh();
  }
}
