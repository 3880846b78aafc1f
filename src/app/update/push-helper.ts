import { ErrorHandler, Injectable, inject } from '@angular/core';
import { NO_REDIRECT, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Timers } from '@app/core/async/timers';
import { isLoggedIn } from '@app/core/identity/identity.entity';
import { IdentityService } from '@app/core/identity/identity.service';
import { PushPlugin, shellPlugin } from '@app/core/shell';
import { askAppVersionPlugin } from './installed-app';
import { MAKER_PUSHES } from './push-services';

const TOKEN_KEY = 'pushDeviceToken';
const ACCOUNT_KEY = 'pushDevice_account_key';
const MAKER_KEY = 'pushDevice_manufacturer_key';
const TOKEN_LIMIT = 120_000;

type Binding = Record<'DeviceToken' | 'AppId' | 'PlatformType' | 'PlatformName', string>;

/** Registers the device for push notifications. The system shows them. */
@Injectable({ providedIn: 'root' })
export class PushHelper {
  private readonly requests = injectRequests();
  private readonly identityService = inject(IdentityService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly timers = new Timers();
  private registration?: Promise<Binding | void>;
  private lastAccount?: string;

  /** Call it after each login. Registers the device once per app start, and binds it to each new account. Never rejects. */
  async initPush(): Promise<void> {
    this.registration ??= this.initPushNotification().catch((reason) => this.errorHandler.handleError(reason));
    const binding = await this.registration;
    if (binding) await this.checkAndBindDeviceToken(binding);
  }

  private async initPushNotification(): Promise<Binding | void> {
    shellPlugin('badge')
      .then((badge) => badge?.clear())
      .catch(console.warn);
    const push = await shellPlugin('push');
    return push && (AppHelper.isIos() ? this.initIosPush(push) : this.initAndroidPush(push));
  }

  private initIosPush(push: PushPlugin): void {
    const ios = { alert: true, badge: true, sound: true, clearBadge: true };
    push.init({ ios }).on('error', (error) => AppHelper.alert(error));
  }

  private async initAndroidPush(push: PushPlugin): Promise<Binding | undefined> {
    const manufacturer = AppHelper.getStorage(MAKER_KEY) || (await push.getManufacturer());
    AppHelper.setStorage(MAKER_KEY, manufacturer);
    const service = MAKER_PUSHES.find(({ maker }) => maker.test(manufacturer));
    if (!service) return undefined;
    // Only reports the delay: a token that arrives later is still bound.
    const cancelReport = this.timers.after(TOKEN_LIMIT, () => this.errorHandler.handleError('获取token失败'));
    const DeviceToken = await service.register(push).finally(cancelReport);
    const AppId = await askAppVersionPlugin('getPackageName');
    const { PlatformType, PlatformName } = service;
    return DeviceToken && AppId ? { DeviceToken, AppId, PlatformType, PlatformName } : undefined;
  }

  private async checkAndBindDeviceToken(binding: Binding): Promise<void> {
    // The user may have logged out meanwhile. Without a ticket, this request would start the device login and undo the logout.
    const identity = this.identityService.getIdentity();
    const account = String(identity?.Id);
    if (!isLoggedIn(identity) || !AppHelper.getTicket() || account === this.lastAccount) return;
    this.lastAccount = account;
    const isBound =
      AppHelper.getStorage(TOKEN_KEY) === binding.DeviceToken && AppHelper.getStorage(ACCOUNT_KEY) === account;
    if (!isBound) await this.bindPushDeviceToken(binding, account).catch(console.warn);
  }

  /** If the server has not accepted a token, it is sent again at the next start. */
  private async bindPushDeviceToken(Data: Binding, account: string): Promise<void> {
    // Without a response, it is unknown whose notifications the phone gets.
    AppHelper.setStorage(ACCOUNT_KEY, '');
    await this.requests.data('ApiPasswordUrl-Push-Bind', Data, NO_REDIRECT);
    AppHelper.setStorage(TOKEN_KEY, Data.DeviceToken);
    AppHelper.setStorage(ACCOUNT_KEY, account);
  }
}
