import { Component, Input, OnInit, inject } from '@angular/core';
import chevronForwardOutline from '@icons/chevron-forward-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { injectOpenPage } from '@app/core/routing/open-page';
import { figure } from '@app/shared/optional-parts';
import { TmcService } from '@app/tmc/tmc.service';
import { FlightSegmentEntity } from '../../models/flight.models';
import { dayOf } from '../../rules/flight-times';

addIcons({ chevronForwardOutline });

/** The flight above its cabins. If the agency offers flight status, the facts link to the status page. */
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
  protected readonly figure = figure;
  private readonly openPage = injectOpenPage();
  private readonly tmcService = inject(TmcService);

  ngOnInit(): void {
    this.tmcService.getAgent().then(
      (agent) => (this.hasFlightDynamic = !!agent?.HasFlightDynamic),
      () => (this.hasFlightDynamic = false),
    );
  }

  onSearchDynamic({ TakeoffTime, Number, FromCityName, ToCityName }: FlightSegmentEntity): void {
    this.openPage('flight-dynamic-info', {
      Date: dayOf(TakeoffTime),
      FlightNumber: Number,
      distinguish: `${FromCityName},${ToCityName}`,
    });
  }
}
