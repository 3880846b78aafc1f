import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountSecurityBasePage } from './account-security.base';
import { accountSecurityTexts } from './account-security.texts';

@Component({
  selector: 'app-account-security-en',
  templateUrl: './account-security.page.html',
  styleUrl: '../../account-page.scss',
  imports: [PAGE_CONTROLS],
})
export class AccountSecurityEnPage extends AccountSecurityBasePage {
  readonly langOpt = accountSecurityTexts.english;
}
