import { Injectable, inject } from '@angular/core';
import { Submission } from '@app/core/async/submission';
import { UserScope } from '@app/core/identity/user-scope';
import { Overlays } from '@app/core/overlay/overlays';
import type { GpTicketChangingComponent } from './components/gp-ticket-changing.component';

/** Shows a GP fare's refund and change rules, which come with the fare: nothing is asked for. */
@Injectable({ providedIn: 'root' })
export class FlightGpFareRules {
  private readonly overlays = inject(Overlays);
  private readonly userScope = inject(UserScope);
  private readonly showing = new Submission();

  show(fare: Pick<GpTicketChangingComponent, 'cabin' | 'Routes'>): Promise<void> {
    return this.showing.run(async () => {
      const popover = await this.userScope.keep(import('./components/gp-ticket-changing.component'));
      await this.overlays.openPopover(popover.GpTicketChangingComponent, fare, { cssClass: 'ticket-changing' });
    });
  }
}
