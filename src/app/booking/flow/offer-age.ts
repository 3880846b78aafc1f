import { Injectable, inject } from '@angular/core';

/** Counts the forms and bookings that the server has refused. */
@Injectable({ providedIn: 'root' })
export class Refusals {
  count = 0;
}

/**
 * Tells a page whether a form or a booking was refused since it asked for its offers: a seat may be gone, or a price
 * have changed, and the old offer would be refused again and again. With `hasDayBegun`, also whether the day of travel
 * has begun since: its first trains or flights then leave. Create it in a field initialiser.
 */
export class OfferAge {
  private readonly refusals = inject(Refusals);
  private known = this.refusals.count;
  private hadBegun = true;

  constructor(private readonly hasDayBegun = () => false) {}

  get isOutdated(): boolean {
    return this.refusals.count !== this.known || (!this.hadBegun && this.hasDayBegun());
  }

  /** For the moment when the offers are asked for anew. */
  renew(): void {
    this.known = this.refusals.count;
    this.hadBegun = this.hasDayBegun();
  }
}
