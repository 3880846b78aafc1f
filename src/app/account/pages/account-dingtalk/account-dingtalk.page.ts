import { Component, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { DINGTALK_METHODS } from '../../bindings/bound-list';
import { BoundListComponent } from '../../bindings/bound-list.component';
import { MessagingBinding } from '../../bindings/messaging-binding';

/** The DingTalk accounts that log in as the user. Another can be bound only in DingTalk's own browser. */
@Component({
  selector: 'app-account-dingtalk',
  template: `
    <app-bound-list heading="钉钉维护" [bound]="binding" [saysWhenEmpty]="!isShowBindButton">
      @if (isShowBindButton && binding.list.isEmpty) {
        <p class="explanation">请至钉钉的应用“{{ appTitle }}”中绑定账号</p>
      }
      @if (isShowBindButton) {
        <div class="buttons"><ion-button (click)="binding.leaveForCode()">绑定钉钉</ion-button></div>
      }
    </app-bound-list>
  `,
  styleUrl: '../../account-page.scss',
  imports: [BoundListComponent, IonButton],
})
export class AccountDingtalkPage implements OnInit {
  protected readonly appTitle = AppConfig.appTitle;
  protected readonly isShowBindButton = AppHelper.isDingtalkH5();
  protected readonly binding = new MessagingBinding({
    path: 'account-dingtalk',
    methods: DINGTALK_METHODS,
    codePage: '/home/GetDingTalkCode',
    codeNames: ['wechatcode', 'dingtalkcode'],
  });

  ngOnInit(): void {
    const Code = this.binding.takeParameter('dingtalkcode');
    if (Code) void this.binding.bindReturnedCode({ Code });
  }
}
