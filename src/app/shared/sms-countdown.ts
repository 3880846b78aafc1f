import { DestroyRef, inject } from '@angular/core';
import { ResponseEntity } from '@app/core/api/api.models';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Timers } from '@app/core/async/timers';
import { textTable, localize } from '@app/core/language/text-table';

export type SmsCodeAnswer = ResponseEntity<{ SendInterval?: number } | null>;

const smsTexts = textTable({ notSent: '验证码发送失败，请稍后重试' }, { notSent: 'The code could not be sent' });

/** Asks for a verification code and counts the seconds until the next one. Create it in a field initialiser. */
export class SmsCountdown {
  countDown = 0;
  private readonly timers = new Timers();
  private readonly request = new LatestRequest();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request.cancel());
  }

  get isSending(): boolean {
    return this.request.isLoading;
  }

  /** Resolves with the response if the code was sent. Shows a refusal in an alert. Calls `onFailure` if the request fails. */
  async send(
    ask: () => Promise<SmsCodeAnswer>,
    onFailure: (reason: unknown) => void = (reason) => AppHelper.alert(reason),
  ): Promise<SmsCodeAnswer | undefined> {
    let sent: SmsCodeAnswer | undefined;
    const take = (answer: SmsCodeAnswer) => {
      if (!answer.Status) return void AppHelper.alert(answer.Message || localize(smsTexts).notSent);
      sent = answer;
      this.start(Number(answer.Data?.SendInterval) || 0);
    };
    await this.request.run(ask, take, onFailure);
    return sent;
  }

  start(seconds: number): void {
    this.timers.cancelAll();
    this.countDown = seconds;
    if (!seconds) return;
    // Uses the clock, because timers pause while the user reads the code in another app.
    const end = Date.now() + seconds * 1000;
    this.timers.every(1000, () => {
      this.countDown = Math.max(0, Math.round((end - Date.now()) / 1000));
      if (!this.countDown) this.timers.cancelAll();
    });
  }
}
