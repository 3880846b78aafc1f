import { Component } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { LoginBasePage } from './login.base';
import { LOGIN_CONTROLS } from './login.controls';
import { loginTexts } from './login.texts';

/** The Chinese login page, which asks for consent to the privacy policy. */
@Component({
  selector: 'app-login',
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
  imports: [LOGIN_CONTROLS],
})
export class LoginPage extends LoginBasePage {
  readonly langOpt = loginTexts.chinese;
  readonly isShowPrivacy = AppConfig.isShowPrivacy;

  protected allowsWechatLogin(): boolean {
    return !!AppHelper.getStorage('IsShowThirdPartyLogin');
  }
}
