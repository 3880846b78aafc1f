import { AsyncPipe } from '@angular/common';
import { Component, OnDestroy, ViewChild, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { encodeAddress } from '@app/core/routing/web-address';
import { SafariViewPlugin, fromCallbacks, shellPlugin } from '@app/core/shell';
import { PageBrowser } from '@app/shared/embedded-page/page-browser';
import { WebFrameComponent } from '@app/shared/embedded-page/web-frame.component';
import { showOutside } from '@app/shared/embedded-page/page-place';
import { addressToShow, sourceOfAddress } from '@app/shared/links/outside-consent';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { CarService } from '../../car.service';
import { carTexts } from '../../car.texts';

/** Shows the ride-hailing app: in the shell in a viewer that covers this page, elsewhere in a frame. */
@Component({
  selector: 'app-open-rental-car',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" [backFn]="back" />
        <ion-title>用车</ion-title>
      </ion-toolbar>
    </ion-header>
    <app-web-frame namedBy="us" frameName="iframe-dd" heading="用车" [url]="isApp ? null : (url$ | async)" />
  `,
  imports: [PAGE_CONTROLS, AsyncPipe, WebFrameComponent],
})
export class OpenRentalCarPage implements OnDestroy {
  private readonly carService = inject(CarService);
  protected readonly isApp = AppHelper.isApp();
  protected readonly url$ = this.carService.getOpenUrlSource();

  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;
  private readonly route = inject(ActivatedRoute);
  private readonly browser = new PageBrowser(() => void this.back());
  private url = '';
  private isGone = false;

  // Not earlier: a viewer may close at once, and a page cannot be left while it is still opening.
  async ionViewDidEnter(): Promise<void> {
    if (!this.isApp) return;
    const url = await addressToShow(this.route.snapshot.queryParamMap.get('url'));
    this.url = url ?? '';
    if (url === '') await AppHelper.alert(localize(carTexts).cannotOpen);
    if (url && sourceOfAddress(url) === 'us') return this.openInMyBrowser();
    if (url) await showOutside(url);
    await this.leave();
  }

  ngOnDestroy(): void {
    this.isGone = true;
    this.browser.close();
  }

  protected readonly back = async (): Promise<void> => {
    if (await AppHelper.confirm('是否退出当前页面？', LanguageHelper.getYesTip(), LanguageHelper.getNegativeTip()))
      await this.leave();
    else if (this.isApp && !this.isGone) await this.openInMyBrowser();
  };

  private async openInMyBrowser(): Promise<void> {
    try {
      const safari = AppHelper.isIos() && (await availableSafariView());
      if (safari) await showUntilClosed(safari, this.url);
      else if (!AppHelper.isIos() && (await shellPlugin('ali')))
        await AppHelper.payH5Url(this.url).catch(() => undefined);
      else if (await this.browser.open(this.url)) return;
      else throw localize(carTexts).cannotOpen;
    } catch (reason) {
      await AppHelper.alert(reason || localize(carTexts).cannotOpen);
    }
    await this.leave();
  }

  private async leave(): Promise<void> {
    if (!this.isGone) await this.backButton?.popToPrePage();
  }
}

async function availableSafariView(): Promise<SafariViewPlugin | undefined> {
  const safari = await shellPlugin('SafariViewController');
  return safari && (await fromCallbacks<boolean>((done) => safari.isAvailable(done))) ? safari : undefined;
}

const showUntilClosed = (safari: SafariViewPlugin, url: string) =>
  fromCallbacks((done, failed) =>
    safari.show({ url: encodeAddress(url), tintColor: '#2596d9' }, ({ event }) => event === 'closed' && done(), failed),
  );
