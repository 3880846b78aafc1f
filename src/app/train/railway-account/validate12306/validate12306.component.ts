import { Component, Input, OnInit, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { Submission } from '@app/core/async/submission';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { isImeConfirmation, plainMobile } from '@app/core/typed-text';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { TrainService } from '../../train.service';
import { AccountNumber12306, RailwayLogin } from '../railway-account.models';
import { railwayAccountTexts } from '../railway-account.texts';
import { USUAL_SMS, railwaySmsLink, readRefusal } from '../railway-sms';
import { RailwayAgreementComponent } from './railway-agreement.component';

const orSay = (fallback: string) => (reason: unknown) => Promise.reject(reason || fallback);

/** The modal in which the user binds his railway account, proves it by SMS, or signs it out. */
@Component({
  selector: 'app-validate12306',
  templateUrl: './validate12306.component.html',
  styleUrl: './validate12306.component.scss',
  imports: [PAGE_CONTROLS, FORM_CONTROLS, IonCheckbox],
})
export class Validate12306Component implements OnInit {
  @Input() name = '';
  @Input() password = '';
  /** The screen is in its SMS step. */
  @Input() isNamePasswordValidateFail = false;
  /** Called after a sign-out. The modal stays open then, and may later close without a result. */
  @Input() onSignedOut?: () => void;

  code = '';
  isAgreement = true;
  isSendSms = false;
  accountNumber = USUAL_SMS;
  bindAccountNumber?: AccountNumber12306;

  protected readonly langOpt = railwayAccountTexts;
  protected readonly isIos = AppHelper.isIos();
  protected readonly submission = new Submission();
  private readonly overlay = injectOwnOverlay<AccountNumber12306 | false>();
  private readonly overlays = inject(Overlays);
  private readonly trainService = inject(TrainService);

  readonly back = () => this.overlay.close(false);

  protected get smsLink(): string {
    return railwaySmsLink(this.accountNumber.SendSmsBody);
  }

  protected get mayLogIn(): boolean {
    return this.isAgreement && !!this.name && !!this.password;
  }

  private get login(): RailwayLogin {
    return { name: plainMobile(this.name.trim()), password: this.password };
  }

  ngOnInit(): void {
    void this.loadAccount();
  }

  /** For Enter in the password field. Ignores a held key: it may have closed an unread error message, and would log in again. */
  protected onEnter(event: Event): void {
    const isHeld = event instanceof KeyboardEvent && event.repeat;
    if (this.mayLogIn && !this.isNamePasswordValidateFail && !isHeld && !isImeConfirmation(event)) void this.onBind();
  }

  onBind(): Promise<void> {
    return this.submission.run(async () => {
      const { login } = this;
      const { Status, Code, Message } = await this.trainService.bind12306(login).catch(orSay(this.langOpt.bindFailed));
      if (Status) return this.closeWith(login);
      const { message, sms } = readRefusal(Code, Message);
      if (sms) {
        this.isNamePasswordValidateFail = true;
        this.accountNumber = sms;
      }
      if (message) await AppHelper.alert(message);
    });
  }

  codeValidateAndBind12306(): Promise<void> {
    return this.submission.run(async () => {
      const { login, code } = this;
      const answer = await this.trainService
        .codeValidateAndBind12306({ ...login, code })
        .catch(orSay(this.langOpt.verifyFailed));
      if (answer.Status) await this.closeWith(login);
      else if (answer.Message) await AppHelper.alert(answer.Message);
    });
  }

  onUnbind(): Promise<void> {
    return this.submission.run(async () => {
      await this.trainService.Unbind12306().catch(orSay(this.langOpt.signOutFailed));
      this.bindAccountNumber = undefined;
      this.name = this.password = '';
      this.onSignedOut?.();
    });
  }

  async onShowAgreement(): Promise<void> {
    await this.overlays.openModal(RailwayAgreementComponent, {}, { cssClass: 'ui-sheet' });
  }

  private async loadAccount(): Promise<void> {
    const account = await this.trainService.getBindAccountNumber().catch(() => undefined);
    if (!account?.Name) return;
    this.bindAccountNumber = account;
    this.name = account.Name;
    this.password = account.Number ?? '';
  }

  private closeWith({ name, password }: RailwayLogin): Promise<void> {
    return this.overlay.close({ Name: name, Number: password });
  }
}
