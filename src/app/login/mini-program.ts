import { DestroyRef, inject } from '@angular/core';
import { ApiService } from '@app/core/api/api.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { parseJson } from '@app/core/models/base.models';

/** The user's number, which only the server can decipher. */
export type WechatMiniMobile = Partial<Record<'encryptedData' | 'iv' | 'wechatminicode', string>>;

/** Asks the user for data on a page of the mini program. Stops waiting when the calling page is destroyed. */
export class MiniProgram {
  private readonly apiService = inject(ApiService);
  private readonly destroyRef = inject(DestroyRef);
  private stopWaiting?: () => void;

  constructor() {
    // Otherwise the check would show a time-out message on the next page.
    this.destroyRef.onDestroy(() => this.stopWaiting?.());
  }

  /** Resolves with undefined if there is no readable answer. */
  async ask<Result>(page: 'login' | 'phonenumber', query = ''): Promise<Result | undefined> {
    const [{ WechatHelper }, { stopStepCheck }] = await Promise.all([
      import('@app/core/wechat/wechat-helper'),
      import('@app/core/wechat/step-check'),
    ]);
    const key = AppHelper.uuid();
    const token = (await this.apiService.loadApiConfig())?.Token ?? '';
    await WechatHelper.navigateInMini(`/pages/${page}/index?key=${key}&token=${token}${query}`);
    if (this.destroyRef.destroyed) return undefined;
    const text = await new Promise<string | undefined>((done) => {
      this.stopWaiting = () => stopStepCheck(done);
      WechatHelper.checkStep(key, this.apiService, done);
    });
    return parseJson<Result>(text) ?? undefined;
  }
}

export const miniMobileFields = (mobile: WechatMiniMobile) => ({
  WechatMiniEncryptedData: mobile.encryptedData,
  WechatMiniEncryptedIv: mobile.iv,
  WechatMiniCode: mobile.wechatminicode || undefined,
});
