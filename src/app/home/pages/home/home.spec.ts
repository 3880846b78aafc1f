import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { QrScanService } from '@app/core/scanner/qr-scan.service';
import { fakeUserAgent, logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { HomePage } from './home.page';

describe('the landing page', () => {
  it('opens the page in a scanned invitation code', async () => {
    const [router, scanner] = [TestBed.inject(Router), TestBed.inject(QrScanService)];
    render(HomePage);
    runInZone(() => scanner.setScanResultSource('https://a.example/?app_path=hr-invitation&hrid=7&HRNAME=%E9%9D%92'));
    await expect.poll(() => router.url).toMatch(/^\/hr-invitation\?/);
    const query = { autoClose: 'true', App_Path: 'hr-invitation', hrid: '7', hrName: '青', roleIds: '' };
    expect(router.parseUrl(router.url).queryParams).toMatchObject(query);
  });

  it('shows any other scanned text only once', async () => {
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate');
    render(HomePage);
    await runInZone(async () => TestBed.inject(QrScanService).setScanResultSource('a&b'));
    render(HomePage);
    expect(navigate.mock.calls).toEqual([[['/scan-result'], { queryParams: { scanResult: 'a%26b' } }]]);
  });

  describe('in the mini program', () => {
    function open() {
      fakeUserAgent('MicroMessenger');
      vi.stubGlobal('__wxjs_environment', 'miniprogram');
      vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
      const router = TestBed.inject(Router);
      const handOver = vi.spyOn(router, 'navigate').mockResolvedValue(false);
      render(HomePage);
      return { router, handOver };
    }

    it('opens the home tab as soon as the user is logged in', async () => {
      const { handOver } = open();
      await vi.advanceTimersByTimeAsync(600);
      expect(handOver).not.toHaveBeenCalled();
      logInAs();
      await vi.advanceTimersByTimeAsync(200);
      expect(handOver.mock.calls.map(([[path]]) => path)).toEqual(['/tabs/tmc-home']);
    });

    it('does not redirect again after the user has come back', async () => {
      const { router, handOver } = open();
      await vi.advanceTimersByTimeAsync(2000);
      await router.navigateByUrl('/?back=1');
      await vi.advanceTimersByTimeAsync(2000);
      expect(handOver).toHaveBeenCalledOnce();
    });

    it('does not redirect if the user has opened another page', async () => {
      const { router, handOver } = open();
      await router.navigateByUrl('/login');
      await vi.advanceTimersByTimeAsync(3000);
      expect(handOver).not.toHaveBeenCalled();
    });
  });
});
