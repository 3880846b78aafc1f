import { Injectable, inject } from '@angular/core';
import { Submission } from '@app/core/async/submission';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import type { GpTicketChangingComponent } from './components/gp-ticket-changing.component';

/** Shows a GP fare's refund and change rules, which come with the fare: nothing is asked for. */
@Injectable({ providedIn: 'root' })
export class FlightGpFareRules {
  private readonly overlays = inject(Overlays);
  private readonly pageScope = inject(PageScope);
  private readonly showing = new Submission();

  show(fare: Pick<GpTicketChangingComponent, 'cabin' | 'Routes'>): Promise<void> {
    return this.showing.run(async () => {
      const popover = await this.pageScope.keep(import('./components/gp-ticket-changing.component'));
      await this.overlays.openPopover(popover.GpTicketChangingComponent, fare, { cssClass: 'ticket-changing' });
    });
  }
}
