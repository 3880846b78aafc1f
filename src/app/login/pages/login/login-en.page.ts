import { Component } from '@angular/core';
import { LoginBasePage } from './login.base';
import { LOGIN_CONTROLS } from './login.controls';
import { loginTexts } from './login.texts';

@Component({
  selector: 'app-login_en',
  templateUrl: './login.page.html',
  styleUrl: './login.page.scss',
  imports: [LOGIN_CONTROLS],
})
export class LoginEnPage extends LoginBasePage {
  readonly langOpt = loginTexts.english;
  readonly isShowPrivacy = false;

  protected allowsWechatLogin(): boolean {
    return true;
  }
}
