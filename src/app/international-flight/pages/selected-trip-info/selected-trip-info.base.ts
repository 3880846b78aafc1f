import { Directive, OnInit, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { OfferAge } from '@app/booking/flow/offer-age';
import { StaffService } from '@app/tmc/staff.service';
import { InternationalFlightService } from '../../international-flight.service';
import { InternationalFlightTrip } from '../../international-search.models';
import { openTrip } from '../../rules/route-list';
import { TripSummary, getOneWay, summaryOf } from './trip-summary';

/** Sums the chosen journey up before it is booked. */
@Directive()
export abstract class SelectedTripInfoBasePage implements OnInit {
  isSelf = true;
  isOneWay = false;
  trips: TripSummary[] = [];
  /** The first trip that is still open, else the last, whose route holds the fare. */
  curTrip?: InternationalFlightTrip;

  /** The full path of the booking page. No style suffix is added. */
  protected abstract readonly bookingPath: string;
  private readonly navController = inject(NavController);
  private readonly offerAge = new OfferAge();
  private readonly router = inject(Router);
  private readonly service = inject(InternationalFlightService);
  private readonly staffService = inject(StaffService);

  constructor() {
    this.service
      .getSearchModelSource()
      .pipe(takeUntilDestroyed())
      .subscribe((model) => {
        this.trips = model.trips.map(summaryOf);
        this.isOneWay = getOneWay(model);
        this.curTrip = openTrip(model.trips) ?? model.trips.at(-1);
      });
  }

  get passengers() {
    return this.service.getBookInfos();
  }

  async ngOnInit(): Promise<void> {
    this.isSelf = await this.staffService.isSelfBookType().catch(() => false);
  }

  /** The back button leads here, but only the list can show the new price of a refused journey. */
  ionViewDidEnter(): void {
    if (this.offerAge.isOutdated) void this.navController.pop();
  }

  onReserve(): Promise<boolean> {
    return this.router.navigate([this.bookingPath]);
  }
}
