import { Component } from '@angular/core';
import { AuthorityDirective } from '@app/core/authority/authority.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { MyBasePage } from './my.base';
import { myTexts } from './my.texts';

@Component({
  selector: 'app-my_en',
  templateUrl: './my.page.html',
  styleUrl: './my.page.scss',
  imports: [PAGE_CONTROLS, AuthorityDirective, LazyLoadDirective],
})
export class MyEnPage extends MyBasePage {
  readonly langOpt = myTexts.english;
  override readonly hasApprovalEntry = this.isTestBuild;
}
