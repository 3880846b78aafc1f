import { Component } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { AppConfig } from '@app/core/config/app-config';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountSettingBasePage } from './account-setting.base';
import { accountSettingTexts } from './account-setting.texts';

/** The settings in English. They always include the language, so that the user can return to Chinese. */
@Component({
  selector: 'app-setting-en',
  templateUrl: './account-setting.page.html',
  imports: [PAGE_CONTROLS, IonToggle],
})
export class AccountSettingEnPage extends AccountSettingBasePage {
  readonly langOpt = accountSettingTexts.english;
  override readonly entries = { ...AppConfig.accountSetting, isShowMode: true, isShowLanguage: true };
}
