import { DestroyRef, Directive, OnInit, ViewChild, inject } from '@angular/core';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { SmsCountdown } from '@app/shared/sms-countdown';
import { BindingStepsTexts, STEP_REFUSED } from './binding-steps.texts';

/** The kind of address to bind, with its field and methods on the server. */
export interface BindingChannel {
  field: 'Mobile' | 'Email';
  inputMode: 'tel' | 'email';
  load: string;
  sendCode: string;
  action: string;
}

interface Step {
  Action?: string;
  Mobile?: string;
  Email?: string;
  IsActiveMobile?: boolean;
  IsActiveEmail?: boolean;
}

const isNamed = ({ Action }: Step, name: string) => String(Action).toLowerCase() === name;

/** Binds or replaces a number or an e-mail address. The server names each step, and the app returns this name unchanged. */
@Directive()
export abstract class BindingStepsBasePage implements OnInit {
  abstract readonly langOpt: BindingStepsTexts;
  abstract readonly channel: BindingChannel;

  readonly form = { address: '', Code: '' };
  readonly sms = new SmsCountdown();
  readonly loading = new LatestRequest();
  readonly submission = new Submission();
  /** The last step, in which the new address is entered. */
  isFinish = false;
  /** The address may be edited. */
  isModiy = true;
  /** The user has asked to replace his confirmed address. */
  isChange = false;

  private readonly requests = injectRequests();
  private readonly destroyRef = inject(DestroyRef);
  private action?: string;
  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;

  protected abstract finish(): Promise<void>;

  get isComplete(): boolean {
    return !!this.form.address && !!this.form.Code;
  }

  ngOnInit(): void {
    this.load();
  }

  load(): void {
    this.loading.run(
      () => this.requests.data<Step | null>(this.channel.load),
      // A slow answer must not replace the address that the user is typing.
      (step) => step && this.setResult(step, step[this.channel.field], this.form.address),
    );
  }

  sendCode(): void {
    void this.sms.send(() => this.requests.envelope(this.channel.sendCode, this.stepData(), LOADING));
  }

  async sendAction(): Promise<void> {
    if (!this.isComplete) return;
    await this.submission.run(async () => {
      const sent = { ...this.stepData(), Code: this.form.Code.trim() };
      const { Status, Data, Message } = await explainUnknownOutcome(() =>
        this.requests.envelope<Step | null>(this.channel.action, sent, LOADING),
      );
      if (!Status) throw Message || STEP_REFUSED;
      if (!Data) return;
      if (isNamed(Data, 'finish')) return this.finish();
      this.form.Code = '';
      this.setResult(Data);
    });
  }

  protected async back(): Promise<void> {
    // The user may have gone back while the server worked.
    if (!this.destroyRef.destroyed) await this.backButton?.popToPrePage();
  }

  private stepData() {
    return { [this.channel.field]: this.form.address.trim(), Action: this.action };
  }

  private setResult(step: Step, onRecord = '', typed = ''): void {
    this.action = step.Action;
    this.isFinish = isNamed(step, 'bind');
    this.isModiy = this.isFinish || !step[`IsActive${this.channel.field}`];
    this.form.address = (this.isModiy && typed) || onRecord;
    this.sms.start(0);
  }
}
