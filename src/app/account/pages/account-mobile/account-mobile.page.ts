import { Component, DestroyRef, Input, OnInit, ViewChild, inject } from '@angular/core';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SmsCountdown } from '@app/shared/sms-countdown';
import { accountMobileTexts } from './account-mobile.texts';

/** Binds a mobile number to the account, as a page or as a forced step in a modal. */
@Component({
  selector: 'app-account-mobile',
  templateUrl: './account-mobile.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS],
})
export class AccountMobilePage implements OnInit {
  @Input() isOpenAsModal = false;
  @ViewChild(BackButtonComponent) backButton?: BackButtonComponent;

  readonly langOpt = localize(accountMobileTexts);
  readonly form = { Mobile: '', Code: '' };
  readonly sms = new SmsCountdown();
  readonly submission = new Submission();

  private readonly requests = injectRequests();
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlay = injectOwnOverlay<boolean>();

  readonly close = () => (this.isOpenAsModal ? this.overlay.close(true) : this.backButton?.popToPrePage());

  async ngOnInit(): Promise<void> {
    const bound = await this.requests.data<{ Mobile?: string } | null>('ApiPasswordUrl-Mobile-Load').catch(() => null);
    // A slow answer must not replace the number that the user is typing.
    this.form.Mobile ||= bound?.Mobile ?? '';
  }

  sendCode(): void {
    const data = { Mobile: this.form.Mobile };
    void this.sms.send(() => this.requests.envelope('ApiPasswordUrl-Mobile-SendCode', data, LOADING));
  }

  bind(): Promise<void> {
    return this.submission.run(async () => {
      const { Status, Data, Message, Code } = await explainUnknownOutcome(() =>
        this.requests.envelope('ApiPasswordUrl-Mobile-Action', this.form, LOADING),
      );
      if (!Status) throw Message || (/exist/i.test(Code ?? '') ? this.langOpt.taken : this.langOpt.failed);
      if (!Data) return;
      AppHelper.removeQueryParamers('IsForceBindMobile');
      const notice = AppHelper.alert(Message || this.langOpt.done, true);
      // The next forced step would open above the alert and hide it.
      if (this.isOpenAsModal) await notice;
      // The user may have gone back while the server worked.
      if (!this.destroyRef.destroyed) await this.close();
    });
  }
}
