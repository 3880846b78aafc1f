import { ErrorHandler, Injectable, inject } from '@angular/core';
import { ApiService } from '@app/core/api/api.service';
import { RequestEntity } from '@app/core/api/request.entity';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Timers } from '@app/core/async/timers';
import { PushPlugin, promised, shellPlugin } from '@app/core/shell';
import { MAKER_PUSHES, MakerPush } from './push-services';

const TOKEN_KEY = 'pushDeviceToken';
const MAKER_KEY = 'pushDevice_manufacturer_key';
const TOKEN_LIMIT = 120_000;

/** Registers the device for push notices. Showing them is the system's business. */
@Injectable({ providedIn: 'root' })
export class PushHelper {
  private readonly apiService = inject(ApiService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly timers = new Timers();

  /** For the first login of a run. Never rejects: the app works without push. */
  async initPush(): Promise<void> {
    shellPlugin('badge')
      .then((badge) => badge?.clear())
      .catch(console.warn);
    try {
      const push = await shellPlugin('push');
      if (push) await (AppHelper.isIos() ? this.initIosPush(push) : this.initAndroidPush(push));
    } catch (reason) {
      this.errorHandler.handleError(reason);
    }
  }

  private initIosPush(push: PushPlugin): void {
    const ios = { alert: true, badge: true, sound: true, clearBadge: true };
    push.init({ ios }).on('error', (error) => AppHelper.alert(error));
  }

  private async initAndroidPush(push: PushPlugin): Promise<void> {
    const manufacturer = AppHelper.getStorage(MAKER_KEY) || (await push.getManufacturer());
    AppHelper.setStorage(MAKER_KEY, manufacturer);
    const service = MAKER_PUSHES.find(({ maker }) => maker.test(manufacturer));
    if (!service) return;
    // Only a report: a token that comes later is still bound.
    const cancelReport = this.timers.after(TOKEN_LIMIT, () => this.errorHandler.handleError('获取token失败'));
    const token = await service.register(push).finally(cancelReport);
    if (token && token !== AppHelper.getStorage(TOKEN_KEY)) await this.bindPushDeviceToken(token, service);
  }

  /** A token that the server has not taken is sent again at the next start. */
  private async bindPushDeviceToken(DeviceToken: string, { PlatformType, PlatformName }: MakerPush): Promise<void> {
    const appVersion = await shellPlugin('appVersion');
    const AppId = appVersion && (await promised<string>((done, failed) => appVersion.getPackageName(done, failed)));
    // Asked without a ticket, the server would set off the device login and undo a logout.
    if (!AppId || !AppHelper.getTicket()) return;
    const Data = { DeviceToken, AppId, PlatformType, PlatformName };
    await this.apiService
      .getPromiseData(new RequestEntity({ Method: 'ApiPasswordUrl-Push-Bind', Data }))
      .then(() => AppHelper.setStorage(TOKEN_KEY, DeviceToken), console.warn);
  }
}
