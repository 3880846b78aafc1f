import { Component } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountSettingBasePage } from './account-setting.base';
import { accountSettingTexts } from './account-setting.texts';

/** The settings in Chinese. */
@Component({
  selector: 'app-setting',
  templateUrl: './account-setting.page.html',
  imports: [PAGE_CONTROLS, IonToggle],
})
export class AccountSettingPage extends AccountSettingBasePage {
  readonly langOpt = accountSettingTexts.chinese;
}
