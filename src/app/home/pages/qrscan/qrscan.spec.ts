import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { QrScanService } from '@app/core/scanner/qr-scan.service';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { runInZone, render } from '@testing/render';
import { QrscanPage } from './qrscan.page';

it.each([
  [true, '/qrscan?autoClose=true', ['step back', '青岚/7']],
  [false, `/scan-result?scanResult=${encodeURIComponent(encodeURIComponent('青岚/7'))}`, ['青岚/7']],
])('closes the camera before it passes the code on (autoClose: %s)', async (autoClose, url, steps) => {
  const seen: string[] = [];
  const scanner = TestBed.inject(QrScanService);
  vi.spyOn(scanner, 'scan').mockResolvedValue('青岚/7');
  vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockImplementation(async () => void seen.push('step back'));
  scanner.getScanResultSource().subscribe((text) => text && seen.push(text));
  const router = TestBed.inject(Router);
  await router.navigateByUrl(`/qrscan?autoClose=${autoClose}`);
  const { component: page } = render(QrscanPage);
  runInZone(() => page.ionViewDidEnter());
  await expect.poll(() => [router.url, ...seen]).toEqual([url, ...steps]);
  expect(document.body.classList).not.toContain('qr-scanning');
});
