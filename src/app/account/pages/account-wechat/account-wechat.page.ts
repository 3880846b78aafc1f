import { Component, OnInit, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ApiService } from '@app/core/api/api.service';
import { encodeForm } from '@app/core/api/form';
import { orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { UserScope } from '@app/core/identity/user-scope';
import { WechatHelper } from '@app/core/wechat/wechat-helper';
import { WECHAT_METHODS } from '../../bindings/bound-list';
import { BoundListComponent } from '../../bindings/bound-list.component';
import { MessagingBinding } from '../../bindings/messaging-binding';

function readMiniResult(text = ''): { wechatminicode?: string; nickName?: string } {
  try {
    return JSON.parse(text) ?? {};
  } catch {
    return {};
  }
}

/** The WeChat accounts that log in as the user. The code for another comes from the app, the mini program or the browser. */
@Component({
  selector: 'app-account-Wechat',
  template: `
    <app-bound-list heading="微信维护" [bound]="binding" [saysWhenEmpty]="!isShowBindButton">
      @if (isShowBindButton) {
        <div class="buttons"><ion-button [disabled]="asking.isRunning" (click)="bind()">绑定微信</ion-button></div>
      }
    </app-bound-list>
  `,
  styleUrl: '../../account-page.scss',
  imports: [BoundListComponent, IonButton],
})
export class AccountWechatPage implements OnInit {
  private readonly apiService = inject(ApiService);
  private readonly userScope = inject(UserScope);

  protected isShowBindButton = AppHelper.isWechatH5() || AppHelper.isWechatMini();
  protected readonly asking = new Submission();
  protected readonly binding = new MessagingBinding({
    path: 'account-wechat',
    methods: WECHAT_METHODS,
    codePage: '/home/GetWechatCode',
    codeNames: ['wechatcode'],
  });

  ngOnInit(): void {
    if (AppHelper.isApp())
      void AppHelper.isWXAppInstalled().then((isInstalled) => (this.isShowBindButton = isInstalled));
    const [code, miniCode, NickName] = ['wechatcode', 'wechatminicode', 'wechatmininickname'].map((name) =>
      this.binding.takeParameter(name),
    );
    if (code) void this.binding.bindReturnedCode({ Code: code });
    else if (miniCode) void this.binding.bindReturnedCode({ Code: miniCode, NickName, SdkType: 'Mini' });
  }

  protected bind(): Promise<void> {
    return this.asking.run(async () => {
      if (AppHelper.isApp()) await this.bindInShell();
      else if (AppHelper.isWechatMini()) await this.bindInMiniProgram();
      else this.binding.leaveForCode();
    });
  }

  private async bindInShell(): Promise<void> {
    const Code = await this.userScope.keep(AppHelper.getWechatCode()).catch(orElse(''));
    if (Code) await this.binding.bindCode({ Code, SdkType: 'App' });
  }

  private async bindInMiniProgram(): Promise<void> {
    const key = AppHelper.uuid();
    const isSameUser = this.userScope.mark();
    // The mini program may return the code by opening this page again, instead of answering the polling below.
    this.binding.storeCodeRequest();
    const token = this.apiService.apiConfig?.Token ?? '';
    await WechatHelper.navigateInMini(`/pages/login/index?${encodeForm({ key, token })}`);
    // The polling continues after the page is closed. Its code must not be bound to the account of a later user.
    WechatHelper.checkStep(key, this.apiService, (result) => {
      const { wechatminicode: Code, nickName: NickName } = readMiniResult(result);
      if (!Code || !isSameUser()) return;
      this.binding.takeCodeRequest();
      void this.binding.bindCode({ Code, NickName, SdkType: 'Mini' });
    });
  }
}
