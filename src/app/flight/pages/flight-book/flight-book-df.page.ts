import { Component, inject } from '@angular/core';
import airplane from '@icons/airplane.svg';
import { BookBlockDfComponent } from '@app/booking/components/book-form/book-block-df.component';
import { BOOKING_CONTROLS } from '@app/booking/flow/booking-controls';
import { addIcons } from '@app/core/icons';
import { EmbeddedPages } from '@app/shared/embedded-page/embedded-pages.service';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { InsuranceProductEntity } from '@app/tmc/models/booking.models';
import { ConsentRowComponent } from '../../page-parts/booking/consent-row.component';
import { FareWatch } from '../../page-parts/booking/fare-watch';
import { TicketConsent, ticketNotices } from '../../page-parts/booking/ticket-consent';
import { TicketNoticesComponent } from '../../page-parts/booking/ticket-notices.component';
import { FlightCardComponent } from './components/flight-card.component';
import { FlightBookBase } from './flight-book.base';
import { FlightBookForm } from './flight-book.models';
import { flightBookDfTexts } from './flight-book.texts';
import { defaultStyle } from './rules/styles';

addIcons({ airplane });

/** The booking page of the default style, which also guards against stale fares and asks for consent to the notices. */
@Component({
  selector: 'app-flight-book-df',
  templateUrl: './flight-book-df.page.html',
  imports: [
    PAGE_CONTROLS,
    BOOKING_CONTROLS,
    BookBlockDfComponent,
    ConsentRowComponent,
    FlightCardComponent,
    TicketNoticesComponent,
  ],
})
export class FlightBookDfPage extends FlightBookBase {
  readonly langOpt = flightBookDfTexts;
  protected readonly style = defaultStyle;

  readonly consent = new TicketConsent();

  private readonly fareWatch = new FareWatch(this.flightService, 'flight-list');
  private readonly embeddedPages = inject(EmbeddedPages);

  onManagementCredentials(): Promise<boolean> {
    return this.openPage('member-credential-list');
  }

  override async onShowProductDetail({ DetailUrl: url, Name: title }: InsuranceProductEntity): Promise<void> {
    if (url) await this.embeddedPages.open({ url, title, namedBy: 'us' });
  }

  protected override onArrival(): void {
    this.fareWatch.onArrival();
    super.onArrival();
  }

  protected override redirectFrom(url: string): (() => unknown) | undefined {
    return this.fareWatch.redirectFrom(url, this.flow) ?? super.redirectFrom(url);
  }

  protected override async mayRefresh(): Promise<boolean> {
    if (!this.flightService.checkIfTimeout()) return true;
    if (await this.fareWatch.tell())
      await this.navController.navigateBack(['flight-list'], { queryParams: { isClearBookInfos: true } });
    return false;
  }

  protected override onShown(form: FlightBookForm): void {
    this.consent.rules = ticketNotices(form.vmCombindInfos.map(({ segment }) => segment));
  }

  protected override async mayBook(): Promise<boolean> {
    return (await this.fareWatch.mayBook()) && this.consent.onBookServeAgreement();
  }

  protected override forgetUser(): void {
    super.forgetUser();
    this.consent.hasAgreed = false;
  }
}
