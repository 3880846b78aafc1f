import { Injectable } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { LanguageHelper } from '../language/language-helper';
import { QrScannerCommand, QrScannerPlugin, QrScannerStatus, fromCallbacks, shellPlugin } from '../shell';

async function qrScanner(): Promise<QrScannerPlugin> {
  const plugin = await shellPlugin('qrScanner');
  if (!plugin) throw LanguageHelper.getJSSDKScanErrorTip();
  return plugin;
}

const command = (name: QrScannerCommand) => async () => {
  const plugin = await qrScanner();
  return fromCallbacks<QrScannerStatus>((done, failed) => plugin[name](done, failed));
};

/** Controls the shell's QR scanner, and passes the result from the scan page to the page that needs it. */
@Injectable({ providedIn: 'root' })
export class QrScanService {
  readonly prepare = command('prepare');
  readonly getStatus = command('getStatus');
  readonly openSettings = command('openSettings');
  readonly show = command('show');
  readonly hide = command('hide');
  readonly cancelScan = command('cancelScan');
  readonly pausePreview = command('pausePreview');
  readonly resumePreview = command('resumePreview');
  readonly enableLight = command('enableLight');
  readonly disableLight = command('disableLight');
  readonly destroy = command('destroy');

  private readonly scanResult = new BehaviorSubject('');

  async scan(): Promise<string> {
    const plugin = await qrScanner();
    return fromCallbacks<string>((done, failed) => plugin.scan(done, failed));
  }

  /** Emits an empty text when no scan is waiting to be handled. */
  getScanResultSource(): Observable<string> {
    return this.scanResult.asObservable();
  }

  setScanResultSource(text: string): void {
    this.scanResult.next(text);
  }
}
