import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Submission } from '@app/core/async/submission';
import { CanComponentDeactivate } from '@app/core/routing/can-deactivate.guard';
import { textTable, localize } from '@app/core/language/text-table';
import { injectOpenPage } from '@app/core/routing/open-page';
import { takeoffDayOf } from '@app/flight/page-parts/chosen/takeoff-day';
import { TicketChange } from '@app/flight/page-parts/chosen/ticket-change';
import { chosenFlightRowTexts } from '@app/flight/components/flight-row.texts';
import { FlyListItemComponent } from '@app/flight/components/fly-list-item/fly-list-item.component';
import { isAgreementFare } from '@app/flight/rules/flight-list';
import { dayOf } from '@app/flight/rules/flight-times';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightGpPassengerBookInfo } from '../../flight-gp.models';
import { FlightGpService } from '../../flight-gp.service';

interface ChosenFare extends FlightGpPassengerBookInfo {
  date: string;
  isAgreement: boolean;
  /** The passenger and the flight of the ticket to be changed. */
  heldTicket: string;
}

const ownTexts = textTable({ heldTicket: '原机票：' }, { heldTicket: 'Ticket to change: ' });

/** Shows the chosen GP fare, and opens the booking page or submits a ticket change. */
@Component({
  selector: 'app-selected-confirm-bookinfos-gp',
  templateUrl: './selected-confirm-bookinfos-gp.page.html',
  styleUrl: '../../../booking/components/chosen-offers.scss',
  styles: `
    ion-content {
      --padding-top: var(--ui-gap-3);
    }
  `,
  imports: [PAGE_CONTROLS, FlyListItemComponent],
})
export class SelectedConfirmBookInfosGpPage implements CanComponentDeactivate {
  bookInfos: ChosenFare[] = [];
  protected readonly langOpt = chosenFlightRowTexts.chinese;
  private readonly calendarService = inject(CalendarService);
  private readonly flightGpService = inject(FlightGpService);
  private readonly openPage = injectOpenPage();
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private readonly ticketChange = inject(TicketChange);
  private readonly submission = new Submission();

  constructor() {
    this.flightGpService
      .getPassengerBookInfoGpSource()
      .pipe(takeUntilDestroyed())
      .subscribe((entries) => this.show(entries));
  }

  get isExchange(): boolean {
    return !!this.flightGpService.getSearchFlightModel().isExchange;
  }

  /** While a ticket change is being sent, the user must not send it again or give it up on an earlier page. */
  canDeactivate(): boolean {
    return !this.ticketChange.isSending;
  }

  nextStep(): Promise<void> {
    const { flightGpService, router } = this;
    return this.submission.run(async () => {
      if (!flightGpService.checkIfTimeout(this.bookInfos.at(0)?.flightSegment)) {
        void flightGpService.dismissAllTopOverlays();
        await this.openPage('flight-gp-bookinfos');
      } else if (await flightGpService.showTimeoutPop(true, router.url)) {
        await this.navController.navigateBack([flightGpService.product.paths.list], {
          queryParams: { isClearBookInfos: true },
        });
      }
    });
  }

  onExchange(): Promise<void> {
    const entries = this.bookInfos.map(({ exchangeInfo, flightSegment, Cabin }) => ({
      exchangeInfo,
      bookInfo: { flightSegment, flightPolicy: { Cabin } },
    }));
    return this.submission.run(() => this.ticketChange.submit(this.flightGpService, entries));
  }

  private show(entries: FlightGpPassengerBookInfo[]): void {
    // In a ticket change, the entry exists before a flight is chosen.
    this.bookInfos = entries
      .filter((entry) => entry.flightSegment)
      .map((entry) => ({
        ...entry,
        date: takeoffDayOf(entry.flightSegment, this.calendarService),
        isAgreement: isAgreementFare(entry.Cabin),
        heldTicket: heldTicketOf(entry),
      }));
  }
}

function heldTicketOf({ credential, exchangeInfo }: FlightGpPassengerBookInfo): string {
  const { FlightNumber, TakeoffTime } = exchangeInfo?.trip ?? {};
  return exchangeInfo
    ? localize(ownTexts).heldTicket + [credential?.Name, FlightNumber, dayOf(TakeoffTime)].filter(Boolean).join(' ')
    : '';
}
