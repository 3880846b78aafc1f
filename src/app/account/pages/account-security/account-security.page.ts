import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountSecurityBasePage } from './account-security.base';
import { accountSecurityTexts } from './account-security.texts';

/** The security menu in Chinese. */
@Component({
  selector: 'app-account-security',
  templateUrl: './account-security.page.html',
  styleUrl: '../../account-page.scss',
  imports: [PAGE_CONTROLS],
})
export class AccountSecurityPage extends AccountSecurityBasePage {
  readonly langOpt = accountSecurityTexts.chinese;
}
