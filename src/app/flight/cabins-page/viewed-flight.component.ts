import { Component, Input, OnInit, inject } from '@angular/core';
import { Router } from '@angular/router';
import chevronForwardOutline from '@icons/chevron-forward-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IonIcon, addIcons } from '@app/core/icons';
import { TmcService } from '@app/tmc/tmc.service';
import { FlightSegmentEntity } from '../models/flight.models';
import { dayOf } from '../rules/flight-times';

/** The flight above its cabins. Where the agency offers it, its facts lead to the flight's status. */
@Component({
  selector: 'app-viewed-flight',
  templateUrl: './viewed-flight.component.html',
  styleUrl: './viewed-flight.component.scss',
  imports: [IonIcon],
})
export class ViewedFlightComponent implements OnInit {
  @Input() flight?: FlightSegmentEntity;
  hasFlightDynamic = false;
  protected readonly dayOf = dayOf;
  private readonly router = inject(Router);
  private readonly tmcService = inject(TmcService);

  constructor() {
    addIcons({ chevronForwardOutline });
  }

  ngOnInit(): void {
    this.tmcService.getAgent().then(
      (agent) => (this.hasFlightDynamic = !!agent?.HasFlightDynamic),
      () => (this.hasFlightDynamic = false),
    );
  }

  onSearchDynamic({ TakeoffTime, Number, FromCityName, ToCityName }: FlightSegmentEntity): void {
    this.router.navigate([AppHelper.getRoutePath('flight-dynamic-info')], {
      queryParams: { Date: dayOf(TakeoffTime), FlightNumber: Number, distinguish: `${FromCityName},${ToCityName}` },
    });
  }
}
