import { Component, Input, inject } from '@angular/core';
import { Submission } from '@app/core/async/submission';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightRouteEntity, InternationalFlightSegment, StopCity } from '../../international-flight.models';
import { InternationalFlightService } from '../../international-flight.service';
import { transferWarning } from '../../rules/route-texts';

/** Every flight of one route, with its changes and stops. A tap anywhere closes it. */
@Component({
  selector: 'app-flight-transfer',
  templateUrl: './flight-transfer.component.html',
  styleUrl: './flight-transfer.component.scss',
  host: { '(click)': 'overlay.close()' },
  imports: [PAGE_CONTROLS],
})
export class FlightTransferComponent {
  @Input() flight?: FlightRouteEntity;

  protected readonly overlay = injectOwnOverlay();
  protected readonly transferWarning = transferWarning;
  private readonly flightService = inject(InternationalFlightService);
  private readonly stopRequest = new Submission();

  /** Stores the stops in the list's own flight, so that they are loaded only once. */
  onGetStopCities(segment: InternationalFlightSegment): Promise<void> {
    return this.stopRequest.run(async () => {
      segment.StopCities = (await this.flightService.getStopCities([segment]))?.FlightStopCities ?? [];
    });
  }

  /** The list answer may hold a text in this field, as for domestic flights. */
  protected stopsOf({ StopCities }: InternationalFlightSegment): StopCity[] | undefined {
    return Array.isArray(StopCities) ? StopCities : undefined;
  }
}
