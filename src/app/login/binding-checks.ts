import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { injectRequests, orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { UserScope } from '@app/core/identity/user-scope';
import { loginTexts } from '@app/core/language/language';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PageScope } from '@app/core/routing/page-scope';

interface UnboundDevice {
  IsActiveMobile?: boolean;
  Mobile?: string;
}

/** Whether the start link comes back from a messaging platform with a code for binding. */
export const isBindingLink = () =>
  ['account-wechat', 'account-dingtalk'].includes(AppHelper.getQueryParamers()['path']?.toLowerCase() ?? '');

/** After a login, offers to bind the device or the messaging account. The user has not asked for it, so errors are not shown. */
@Injectable({ providedIn: 'root' })
export class BindingChecks {
  private readonly openPage = injectOpenPage();
  private readonly pageScope = inject(PageScope);
  private readonly router = inject(Router);
  private readonly requests = injectRequests();
  private readonly userScope = inject(UserScope);

  async checkIsDeviceBinded(DeviceNumber: string): Promise<void> {
    // Empty if the shell's plugin could not read the phone's id. Binding an empty id would bind all such phones.
    if (!DeviceNumber) return;
    const answer = await this.ask<UnboundDevice | null>('ApiPasswordUrl-Device-Check', { DeviceNumber });
    if (!answer?.Status || !answer.Data) return;
    const { IsActiveMobile = false, Mobile } = answer.Data;
    const parameters = { IsActiveMobile, Mobile: Mobile ?? '', Path: AppHelper.getToPageAfterAuthorize().path };
    // This page has no language or style variants, and the fallback for missing variants would lose the route parameters.
    await this.router.navigate(['/account-bind', parameters]);
  }

  async checkIsDingtalkBind(): Promise<void> {
    if (AppHelper.isDingtalkH5()) await this.offer('ApiPasswordUrl-DingTalk-Check', 'DingTalk', 'account-dingtalk');
  }

  async checkIsWechatBind(): Promise<void> {
    if (!AppHelper.isWechatH5() && !AppHelper.isWechatMini()) return;
    await this.offer('ApiPasswordUrl-Wechat-Check', AppHelper.isWechatMini() ? 'Mini' : '', 'account-wechat');
  }

  private async offer(method: string, SdkType: string, path: string): Promise<void> {
    if (isBindingLink()) return;
    const isSameUser = this.userScope.mark();
    const answer = await this.ask(method, { SdkType });
    if (!answer?.Status || !answer.Message) return;
    const isWanted = await AppHelper.confirm(answer.Message, loginTexts.getYesTip(), loginTexts.getNegativeTip());
    if (isWanted && isSameUser()) await this.openPage(path);
  }

  private ask<T>(method: string, data: object) {
    return this.pageScope.keep(this.requests.envelope<T>(method, data)).catch(orElse(null));
  }
}
