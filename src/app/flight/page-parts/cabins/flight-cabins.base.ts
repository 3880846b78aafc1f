import { Directive, ViewChild, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { PageScope } from '@app/core/routing/page-scope';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { FlightFacade } from '../../flight-facade';
import { FlightCabinEntity, FlightPolicy, FlightSegmentEntity } from '../../models/flight.models';

/** The cabins of the flight that was tapped in a list. They can be booked until their prices expire. */
@Directive()
export abstract class FlightCabinsBasePage {
  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;
  vmFlightSegment?: FlightSegmentEntity;
  cabins: FlightPolicy[] = [];
  protected abstract readonly flightService: FlightFacade;
  private readonly pageScope = inject(PageScope);
  private readonly router = inject(Router);
  private readonly submission = new Submission();

  protected get listPath(): string {
    return AppHelper.getRoutePath(this.flightService.product.paths.list);
  }

  // The back button may lead here after the search has changed to the other leg.
  ionViewDidEnter(): void {
    if (this.vmFlightSegment && !this.flightService.isOnOffer(this.vmFlightSegment)) this.back();
  }

  back(): void {
    void this.backButton?.popToPrePage();
  }

  onBookTicket({ Cabin }: FlightPolicy): Promise<void> {
    const { flightService, vmFlightSegment: flight } = this;
    return this.submission.run(async () => {
      if (!Cabin || !flight) return;
      if (flightService.checkIfTimeout(flight)) {
        if (await flightService.showTimeoutPop(true, this.router.url)) this.back();
      } else if (await this.pageScope.keep(this.book(Cabin, flight))) {
        await flightService.showSelectedBookInfosPage();
      }
    });
  }

  /** Tells whether a choice was recorded. */
  protected abstract book(cabin: FlightCabinEntity, flight: FlightSegmentEntity): Promise<boolean>;
}
