import { Component, OnDestroy, ViewChild, ViewEncapsulation, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import flashlight from '@icons/flashlight.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { textTable, localize } from '@app/core/language/text-table';
import { injectOpenPage } from '@app/core/routing/open-page';
import { QrScanService } from '@app/core/scanner/qr-scan.service';
import { approveAddress } from '@app/shared/links/outside-consent';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

const SCANNING_CLASS = 'qr-scanning';

const qrscanTexts = textTable({ torch: '手电筒' }, { torch: 'Torch' });

// Some of these commands never resolve, and an error in one must not stop the others.
const sendOff = (...commands: Promise<unknown>[]) => void Promise.allSettled(commands);

/** The frame and the torch above the shell's camera. */
@Component({
  selector: 'app-qrscan',
  templateUrl: './qrscan.page.html',
  styleUrl: './qrscan.page.scss',
  // Its styles must reach the body and the pages beneath.
  encapsulation: ViewEncapsulation.None,
  imports: [PAGE_CONTROLS],
})
export class QrscanPage implements OnDestroy {
  protected readonly langOpt = localize(qrscanTexts);
  protected readonly flashlight = flashlight;
  protected readonly scanning = new LatestRequest();
  protected isLighting = false;

  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;
  private readonly scanner = inject(QrScanService);
  private readonly route = inject(ActivatedRoute);
  private readonly openPage = injectOpenPage();
  private isCameraOn = false;

  // Not earlier, because the previous page is visible until this one has slid in.
  ionViewDidEnter(): void {
    this.scan();
  }

  ionViewWillLeave(): void {
    this.stop();
  }

  ngOnDestroy(): void {
    this.stop();
  }

  protected scan(): void {
    if (this.scanning.isLoading) return;
    this.isCameraOn = true;
    document.body.classList.add(SCANNING_CLASS);
    sendOff(this.scanner.pausePreview(), this.scanner.show(), this.scanner.resumePreview());
    this.scanning.run(
      () => this.scanner.scan(),
      (text) => void this.handOn(text),
      (reason) => AppHelper.alert(reason),
    );
  }

  protected onEnableLight(isOn: boolean): void {
    this.isLighting = isOn;
    sendOff(isOn ? this.scanner.enableLight() : this.scanner.disableLight());
  }

  private async handOn(text: string): Promise<void> {
    const isAutoClose = this.route.snapshot.queryParamMap.get('autoClose') === 'true';
    this.stop();
    approveAddress(text);
    // Goes back first: a subscriber of the text may open a page, and going back would close it.
    if (isAutoClose) await this.backButton?.popToPrePage();
    this.scanner.setScanResultSource(text);
    if (!isAutoClose) this.openPage('scan-result', { scanResult: encodeURIComponent(text) });
  }

  private stop(): void {
    if (!this.isCameraOn) return;
    this.isCameraOn = false;
    this.scanning.cancel();
    if (this.isLighting) this.onEnableLight(false);
    sendOff(this.scanner.hide(), this.scanner.pausePreview(), this.scanner.cancelScan());
    document.body.classList.remove(SCANNING_CLASS);
  }
}
