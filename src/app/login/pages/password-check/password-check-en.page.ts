import { Component } from '@angular/core';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RecoveryFootComponent } from '../../components/recovery-foot/recovery-foot.component';
import { SlidvalidateComponent } from '../../components/slidvalidate/slidvalidate.component';
import { PasswordCheckBasePage } from './password-check.base';
import { passwordCheckTexts } from './password-check.texts';

@Component({
  selector: 'app-password-check_en',
  templateUrl: './password-check.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS, RecoveryFootComponent, SlidvalidateComponent],
})
export class PasswordCheckEnPage extends PasswordCheckBasePage {
  readonly langOpt = passwordCheckTexts.english;
}
