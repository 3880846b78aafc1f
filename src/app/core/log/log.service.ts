import { HttpClient } from '@angular/common/http';
import { Injectable, NgZone, inject } from '@angular/core';
import { AJAX_MARK } from '../api/form';
import { RequestEntity } from '../api/request.entity';
import { postForm, proxyUrl } from '../api/transport';
import { AppHelper } from '../app-helper/app-helper';
import { Cancel, Timers } from '../async/timers';
import { IdentityService } from '../identity/identity.service';
import { ExceptionEntity } from '../models/base.models';

const MOST_ENTRIES = 500;
const PERIOD = 20_000;

/** Collects error records and sends them to the server one at a time, in the background. */
@Injectable({ providedIn: 'root' })
export class LogService {
  private readonly http = inject(HttpClient);
  private readonly zone = inject(NgZone);
  private readonly identityService = inject(IdentityService);
  private readonly timers = new Timers();
  private readonly tagged = new WeakSet<ExceptionEntity>();
  private logs: ExceptionEntity[] = [];
  private stop?: Cancel;

  addException(entry: ExceptionEntity): void {
    const complete = { ...entry, Tag: entry.Tag || 'AppErrorLog', TimeStamp: entry.TimeStamp || String(new Date()) };
    this.logs = [complete, ...this.logs].slice(0, MOST_ENTRIES);
    this.stop ??= this.zone.runOutsideAngular(() => this.timers.every(PERIOD, () => this.sendLog()));
  }

  private async sendLog(): Promise<void> {
    const [entry] = this.logs;
    if (!entry) {
      this.stop?.();
      this.stop = undefined;
      return;
    }
    // If an entry can't be converted to JSON, it is dropped: it would block all older ones.
    const request = await this.buildRequest(entry).catch((error) => console.warn(error));
    try {
      if (request) await postForm(this.http, proxyUrl(), { ...request, ...AJAX_MARK }, 30_000);
      this.logs = this.logs.filter((other) => other !== entry);
    } catch (reason) {
      console.warn(reason);
    }
  }

  private async buildRequest(entry: ExceptionEntity): Promise<RequestEntity> {
    const Detail = describe(entry);
    if (!this.tagged.has(entry)) {
      this.tagged.add(entry);
      const version = await AppHelper.getAppVersion().catch(() => '');
      entry.Tag += `_from_${AppHelper.isAndroid() ? 'android' : 'ios'}_version=${version}`;
    }
    const Data = {
      Address: entry.Method || entry.Tag,
      Message: entry.Message || entry.Tag,
      Detail,
      AccountId: this.identityService.getIdentity()?.Id ?? '',
      Device: await AppHelper.getDeviceId(),
    };
    return new RequestEntity({ Method: 'ApiLogUrl-Error-Add', Data });
  }
}

function describe(entry: ExceptionEntity): string {
  const seen = new WeakSet<object>();
  return JSON.stringify(entry, (_, value: unknown) => {
    if (typeof value !== 'object' || !value) return value;
    if (seen.has(value)) return '[repeated]';
    seen.add(value);
    if (!(value instanceof Error)) return value;
    const { name, message, stack, cause } = value;
    return { ...value, name, message, stack, cause };
  });
}
