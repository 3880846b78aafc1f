import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationStart, Router } from '@angular/router';
import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import carSport from '@icons/car-sport.svg';
import earth from '@icons/earth.svg';
import qrCodeOutline from '@icons/qr-code-outline.svg';
import train from '@icons/train.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Timers } from '@app/core/async/timers';
import { ConfigService } from '@app/core/config/config.service';
import { IdentityService } from '@app/core/identity/identity.service';
import { localize } from '@app/core/language/text-table';
import { injectOpenPage } from '@app/core/routing/open-page';
import { ScanComponent } from '@app/shared/components/scan/scan.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { homeTexts } from './home.texts';
import { readInvitation } from './invitation-code';

const POLL_PAUSE = 200;
const POLL_TRIES = 10;
const SCAN_PAGE_CLOSING_TIME = 100;

/** The start page for users who cannot book yet. It leads them to the login. */
@Component({
  selector: 'app-home',
  templateUrl: './home.page.html',
  styleUrl: './home.page.scss',
  imports: [PAGE_CONTROLS, LazyLoadDirective, ScanComponent],
})
export class HomePage {
  private readonly router = inject(Router);
  private readonly openPage = injectOpenPage();
  private readonly poll = new Timers();
  private readonly timers = new Timers();
  private count = POLL_TRIES;
  /** The ticket with which the home tab was last opened; empty without a login. */
  private triedTicket?: string;

  readonly identity = toSignal(inject(IdentityService).getIdentitySource());
  readonly config = toSignal(inject(ConfigService).getConfigSource());
  readonly isWechatMini = AppHelper.isWechatMini();
  readonly qrCodeIcon = qrCodeOutline;
  readonly products = [
    { caption: 'flight', icon: airplane },
    { caption: 'train', icon: train },
    { caption: 'hotel', icon: bed },
    { caption: 'hotelAbroad', icon: earth },
    { caption: 'car', icon: carSport },
  ] as const;

  constructor() {
    if (!this.isWechatMini) return;
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe(() => this.check());
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationStart) this.poll.cancelAll();
    });
  }

  // The page stays alive below the settings, where the language can change.
  get langOpt() {
    return localize(homeTexts);
  }

  get ticket(): string {
    return this.identity()?.Ticket ?? '';
  }

  async onLogin(): Promise<void> {
    const { askToLogIn, logInNow, notNow } = this.langOpt;
    if (await AppHelper.confirm(askToLogIn, logInNow, notNow)) this.onGo();
  }

  onSetting(): void {
    this.router.navigate(['account-setting']);
  }

  goToPage(): void {
    if (!this.ticket) AppHelper.alert(this.langOpt.logInFirst);
  }

  onScanResult(text: string): void {
    if (!text) return;
    const invitation = readInvitation(text);
    if (!invitation) return void this.openPage('scan-result', { scanResult: encodeURIComponent(text) });
    const query = { autoClose: true, ...invitation };
    this.timers.after(SCAN_PAGE_CLOSING_TIME, () => this.openPage(invitation.App_Path, query));
  }

  private onGo(): void {
    if (!this.ticket) AppHelper.alert(this.langOpt.whichAccount);
    this.openPage(this.ticket ? 'tabs/tmc-home' : 'login');
  }

  // The mini program may still be logging the user in.
  private check(): void {
    this.poll.cancelAll();
    this.poll.after(POLL_PAUSE, () => (this.ticket || --this.count <= 0 ? this.goHome() : this.check()));
  }

  // Only once for each ticket: if the home tab refuses the user, it returns here.
  private goHome(): void {
    if (this.triedTicket === this.ticket) return;
    this.triedTicket = this.ticket;
    this.openPage('tabs/tmc-home');
  }
}
