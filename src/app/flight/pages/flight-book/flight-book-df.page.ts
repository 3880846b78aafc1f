import { Component, inject } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import airplane from '@icons/airplane.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { addIcons } from '@app/core/icons';
import { BOOKING_CONTROLS } from '@app/order/booking/booking-controls';
import { EmbeddedPages } from '@app/shared/embedded-page/embedded-pages.service';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BookBlockDfComponent } from '@app/tmc/components/book-form/book-block-df.component';
import { InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { FlightCardComponent } from './components/flight-card.component';
import { TicketNoticesComponent } from './components/ticket-notices.component';
import { FlightBookBase } from './flight-book.base';
import { FlightBookForm, TicketNotice } from './flight-book.models';
import { flightBookDfTexts } from './flight-book.texts';
import { ticketNotices } from './rules/form';
import { defaultStyle } from './rules/styles';

/** The booking page of the default style, which also guards against stale fares and asks for consent to the notices. */
@Component({
  selector: 'app-flight-book-df',
  templateUrl: './flight-book-df.page.html',
  styleUrl: './flight-book-df.page.scss',
  imports: [
    PAGE_CONTROLS,
    BOOKING_CONTROLS,
    BookBlockDfComponent,
    FlightCardComponent,
    IonCheckbox,
    TicketNoticesComponent,
  ],
})
export class FlightBookDfPage extends FlightBookBase {
  readonly langOpt = flightBookDfTexts;
  protected readonly style = defaultStyle;

  rules: TicketNotice[] = [];
  hasAgreed = false;
  isTicketShow = false;
  isShowAgreementAlert = false;

  private isPageTimeout = false;
  private pageUrl = '';
  private readonly embeddedPages = inject(EmbeddedPages);

  constructor() {
    super();
    addIcons({ airplane });
  }

  onManagementCredentials(): Promise<boolean> {
    return this.router.navigate([AppHelper.getRoutePath('member-credential-list')]);
  }

  override async onShowProductDetail({ DetailUrl: url, Name: title }: InsuranceProductEntity): Promise<void> {
    if (url) await this.embeddedPages.open({ url, title });
  }

  protected override onArrival(): void {
    this.pageUrl = this.router.url;
    this.isPageTimeout = this.flightService.checkIfTimeout();
    super.onArrival();
  }

  protected override detourFrom(url: string): (() => unknown) | undefined {
    if (!this.isPageTimeout || url.includes('order-list')) return super.detourFrom(url);
    this.isPageTimeout = false;
    return () => this.router.navigate(['flight-list'], { queryParams: { isClearBookInfos: true } });
  }

  protected override closePanel(): boolean {
    if (this.isTicketShow) this.isTicketShow = false;
    else if (this.isShowAgreementAlert) this.isShowAgreementAlert = false;
    else return super.closePanel();
    return true;
  }

  protected override async mayRefresh(): Promise<boolean> {
    if (!this.flightService.checkIfTimeout()) return true;
    if (await this.flightService.showTimeoutPop(false, this.pageUrl)) await this.router.navigate(['flight-list']);
    return false;
  }

  protected override onShown(form: FlightBookForm): void {
    this.rules = ticketNotices(form.vmCombindInfos);
  }

  protected override async mayBook(): Promise<boolean> {
    this.isPageTimeout = this.flightService.checkIfTimeout();
    if (this.isPageTimeout) {
      await this.flightService.showTimeoutPop(false, this.pageUrl);
      return false;
    }
    this.isShowAgreementAlert = this.rules.length > 0 && !this.hasAgreed;
    return !this.isShowAgreementAlert;
  }

  protected override forgetUser(): void {
    super.forgetUser();
    // The way to the login page must stay open.
    this.isPageTimeout = false;
    this.hasAgreed = false;
  }
}
