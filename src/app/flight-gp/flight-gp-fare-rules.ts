import { Injectable, inject } from '@angular/core';
import { Submission } from '@app/core/async/submission';
import { Overlays } from '@app/core/overlay/overlays';
import type { GpTicketChangingComponent } from './components/gp-ticket-changing.component';

/** Shows a GP fare's refund and change rules. They come with the fare, so no request is needed. */
@Injectable({ providedIn: 'root' })
export class FlightGpFareRules {
  private readonly overlays = inject(Overlays);
  private readonly showing = new Submission();

  show(fare: Pick<GpTicketChangingComponent, 'cabin' | 'Routes'>): Promise<void> {
    return this.showing.run(async () => {
      await this.overlays.openPopover(
        import('./components/gp-ticket-changing.component').then((m) => m.GpTicketChangingComponent),
        fare,
        { cssClass: 'ticket-changing' },
      );
    });
  }
}
