import { Component } from '@angular/core';
import { BoundList, DEVICE_METHODS } from '../../bindings/bound-list';
import { BoundListComponent } from '../../bindings/bound-list.component';

/** The devices that log in without a further check. */
@Component({
  selector: 'app-account-device',
  template: `
    <app-bound-list heading="登录设备" [bound]="devices">
      <p class="explanation">最近登录设备：您可以删除列表中的设备，删除后在该设备登录应用需要进行身份验证。</p>
    </app-bound-list>
  `,
  styleUrl: '../../account-page.scss',
  imports: [BoundListComponent],
})
export class AccountDevicePage {
  protected readonly devices = new BoundList(DEVICE_METHODS);
}
