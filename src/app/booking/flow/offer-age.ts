import { Injectable, inject } from '@angular/core';

/** Counts the forms and bookings that the server has refused. */
@Injectable({ providedIn: 'root' })
export class Refusals {
  count = 0;
}

/**
 * Tells a page whether its offers are outdated. They are if the server has refused a form or a booking since they were requested:
 * a seat may be gone or a price changed, and the old offer would be refused again. With `hasDayBegun`, they are also outdated if
 * the travel day has begun since, because its first trains or flights leave then. Create it in a field initialiser.
 */
export class OfferAge {
  private readonly refusals = inject(Refusals);
  private known = this.refusals.count;
  private hadBegun = true;

  constructor(private readonly hasDayBegun = () => false) {}

  get isOutdated(): boolean {
    return this.refusals.count !== this.known || (!this.hadBegun && this.hasDayBegun());
  }

  /** Call it when the offers are requested again. */
  renew(): void {
    this.known = this.refusals.count;
    this.hadBegun = this.hasDayBegun();
  }
}
