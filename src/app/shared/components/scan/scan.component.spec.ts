import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { QrScanService } from '@app/core/scanner/qr-scan.service';
import { QrScannerStatus } from '@app/core/shell';
import { WechatHelper } from '@app/core/wechat/wechat-helper';
import { fakeDialogs, fakeShell, fakeUserAgent, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { ScanComponent } from './scan.component';

const QUESTION = '允许打开设置应用权限管理界面？';
const REFUSED = '您拒绝使用相机功能';

describe('ScanComponent', () => {
  it('is not shown in a plain browser', () => {
    expect(render(ScanComponent).element.querySelector('button')).toBeNull();
  });

  it.each<[QrScannerStatus, boolean, object]>([
    [{ authorized: '1' }, true, { url: '/qrscan?autoClose=false', alerts: [], settings: 0 }],
    [{ authorized: '0', canOpenSettings: true }, true, { url: '/', alerts: [QUESTION], settings: 1 }],
    [{ authorized: '0', canOpenSettings: 1 }, false, { url: '/', alerts: [QUESTION, REFUSED], settings: 0 }],
    [{}, true, { url: '/', alerts: [REFUSED], settings: 0 }],
  ])(
    'opens the scanner, the settings or an alert for the camera status %j and the answer %s',
    async (status, answer, expected) => {
      const openSettings = vi.fn();
      fakeShell({ qrScanner: { prepare: (_, failed) => failed({}), getStatus: (done) => done(status), openSettings } });
      const { alerts } = fakeDialogs(answer);
      logInAs();
      render(ScanComponent).element.querySelector('button')?.click();
      await expect
        .poll(() => ({ url: TestBed.inject(Router).url, alerts, settings: openSettings.mock.calls.length }))
        .toEqual(expected);
    },
  );

  it.each([
    [true, ['a&b'], '/'],
    [false, [], '/scan-result?scanResult=a%2526b'],
  ])(
    'in WeChat, with isAutoCloseScanPage set to %s, emits %j and ends on %s',
    async (isAutoCloseScanPage, expected, url) => {
      fakeUserAgent('MicroMessenger');
      vi.spyOn(WechatHelper, 'ready').mockResolvedValue(true);
      vi.spyOn(WechatHelper, 'scan').mockResolvedValue('a&b');
      logInAs();
      const texts: string[] = [];
      const { component } = render(ScanComponent, { isAutoCloseScanPage });
      component.scanResult.subscribe((text) => texts.push(text));
      await runInZone(() => component['onScan']());
      expect([texts, TestBed.inject(Router).url]).toEqual([expected, url]);
    },
  );

  it('emits a scanned text only once', async () => {
    const texts: string[] = [];
    const listen = () => {
      const fixture = TestBed.createComponent(ScanComponent);
      fixture.componentInstance.scanResult.subscribe((text) => text && texts.push(text));
      fixture.detectChanges();
    };
    listen();
    TestBed.inject(QrScanService).setScanResultSource('code');
    await settle();
    listen();
    expect(texts).toEqual(['code']);
  });
});
