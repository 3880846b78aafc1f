import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { AccountItemsBasePage } from './account-items.base';
import { accountItemsTexts } from './account-items.texts';

@Component({
  selector: 'app-account-items-en',
  templateUrl: './account-items.page.html',
  styleUrl: './account-items.page.scss',
  imports: [PAGE_CONTROLS],
})
export class AccountItemsEnPage extends AccountItemsBasePage {
  readonly langOpt = accountItemsTexts.english;
}
