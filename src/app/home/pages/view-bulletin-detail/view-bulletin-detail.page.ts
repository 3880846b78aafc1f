import { Component, OnDestroy, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { distinctUntilChanged, map } from 'rxjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { webAddressOf } from '@app/core/routing/web-address';
import { WebFrameComponent } from '@app/shared/embedded-page/web-frame.component';
import { canFetch } from '@app/shared/links/outside-address';
import { turnAway } from '@app/shared/embedded-page/page-place';
import { AddressSource, vouchFor } from '@app/shared/links/outside-consent';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { RichTextComponent } from '@app/shared/rich-text/rich-text.component';
import { CmsService, Notice } from '../../cms.service';
import { processLinks } from './notice-links';

/** Shows a notice: its text or its web page. */
@Component({
  selector: 'app-view-detail',
  templateUrl: './view-bulletin-detail.page.html',
  styleUrl: '../../article.scss',
  imports: [PAGE_CONTROLS, RichTextComponent, WebFrameComponent],
})
export class ViewDetailPage implements OnDestroy {
  protected notice?: Notice | null;
  protected body = '';
  protected frameAddress = '';
  protected namedBy: AddressSource = 'stranger';
  protected readonly loading = new LatestRequest();
  protected readonly opening = new LatestRequest();
  protected readonly closeFrame = () => (this.frameAddress = '');

  private readonly cmsService = inject(CmsService);
  private readonly router = inject(Router);
  private noticeId: string | null = null;

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => query.get('noticeId')),
        // Otherwise returning from a notice's web page would open that page again.
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((noticeId) => {
        this.noticeId = noticeId;
        this.load();
      });
  }

  ionViewWillLeave(): void {
    this.opening.cancel();
  }

  ngOnDestroy(): void {
    this.loading.cancel();
    this.opening.cancel();
  }

  protected load(): void {
    const { noticeId } = this;
    this.closeFrame();
    if (!noticeId) return;
    this.loading.run(
      () => this.cmsService.getNoticeDetail(noticeId),
      (notice: Notice | null) => {
        this.notice = notice;
        this.body = processLinks(notice?.Detail ?? '');
        this.onOpenLink(webAddressOf(notice?.Url), 'us');
      },
    );
  }

  protected onOpenLink(address: string, namedBy: AddressSource): void {
    if (!address) return;
    this.namedBy = namedBy;
    this.opening.run(
      async () => {
        if (await turnAway(address, namedBy)) return undefined;
        // In the shell, `turnAway` only accepts an address from a stranger if the page is our own. Such a page can be shown in a
        // frame, so the user does not have to leave the app.
        return (AppHelper.isApp() && namedBy === 'stranger') || canFetch(address);
      },
      (isFetchable) => {
        if (isFetchable) this.openWithin(address);
        else if (isFetchable === false) void this.offerBrowser(address);
      },
    );
  }

  private openWithin(address: string): void {
    if (AppHelper.isApp()) this.openInShell(address, AppHelper.isDingtalkH5() || AppHelper.isWechatH5());
    else this.frameAddress = address;
  }

  private async offerBrowser(address: string): Promise<void> {
    if (!(await AppHelper.confirm('需要使用浏览器打开，将离开应用，是否打开？'))) return;
    if (AppHelper.isApp()) this.openInShell(address, true);
    else if (AppHelper.isIos()) AppHelper.redirect(address);
    else await AppHelper.openWindow(address, 'noopener,noreferrer');
  }

  private openInShell(url: string, isHideTitle: boolean): void {
    if (this.namedBy === 'us') vouchFor(url);
    const queryParams = { url, title: this.notice?.Title, isOpenInAppBrowser: true, isHideTitle };
    this.router.navigate(['open-url'], { queryParams });
  }
}
