import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountItemsBasePage } from './account-items.base';
import { accountItemsTexts } from './account-items.texts';

/** Balance and transactions in Chinese. */
@Component({
  selector: 'app-account-items',
  templateUrl: './account-items.page.html',
  styleUrl: './account-items.page.scss',
  imports: [PAGE_CONTROLS],
})
export class AccountItemsPage extends AccountItemsBasePage {
  readonly langOpt = accountItemsTexts.chinese;
}
