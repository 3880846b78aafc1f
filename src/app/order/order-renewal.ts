import { DestroyRef, inject } from '@angular/core';
import { OrderChanges } from '@app/core/async/order-changes';
import { PagedList } from '@app/core/async/paged-list';
import { variablesOf } from '@app/core/models/base.models';
import { isSameId } from '@app/core/models/same-id';
import { refreshOnResume } from '@app/core/routing/refresh-on-resume';
import { OrderEntity } from './models/order.models';
import { canPay } from './order-rules';
import { OrderStates } from './order-states';

type OrderCards = Readonly<Pick<PagedList<unknown>, 'isLoading' | 'renew'>> & {
  readonly items: readonly OrderEntity[];
};

const isMarkedDue = (order: OrderEntity) => !!variablesOf(order).isPay;

/**
 * Updates an order list when the user returns to its page or to the app. The search and the scroll position stay, except after
 * changes other than payments. Create it in a field initialiser of the page.
 */
export class OrderRenewal {
  private readonly changes = inject(OrderChanges);
  private readonly destroyRef = inject(DestroyRef);
  private readonly states = inject(OrderStates);
  private known = this.countChanges();
  private running?: Promise<unknown>;

  constructor(
    private readonly list: OrderCards,
    private readonly reload: () => unknown,
  ) {
    refreshOnResume(list, () => list.renew());
  }

  /** `reload` must call this when it loads the list from the top. */
  onReload(): void {
    this.known = this.countChanges();
  }

  onEnter(): void {
    void this.catchUp();
    const isOutdated = this.list.items.some((order) => this.states.isOutdated(order));
    if (isOutdated && !this.list.isLoading) void this.list.renew();
    this.changes.afterEach(() => this.catchUp());
  }

  /**
   * After payments only, the search and the scroll position stay, because the user may have cancelled the payment. After any
   * other change the list is loaded from the top, where new orders appear.
   */
  async catchUp(): Promise<void> {
    const { known } = this;
    const now = this.countChanges();
    if (this.destroyRef.destroyed || now.all === known.all) return;
    if (now.all - now.payments > known.all - known.payments) return void this.reload();
    this.known = now;
    // The old cards may still offer to pay for a paid order, so they are removed if the request fails.
    this.running = this.list.renew('outdated');
    await this.running;
  }

  /** Whether the order can still be paid as on the tapped card. After a payment, it waits for the updated list. */
  async isUnchanged(tapped: OrderEntity): Promise<boolean> {
    await this.running;
    const newest = this.list.items.find((order) => isSameId(order.Id, tapped.Id));
    if (!newest || String(newest.Status) !== String(tapped.Status)) return false;
    // If only a fee was due, the status may not have changed. Some cards offer the payment only because of the amounts.
    return [isMarkedDue, canPay].every((isDue) => !isDue(tapped) || isDue(newest));
  }

  private countChanges() {
    return { all: this.changes.count, payments: this.changes.paymentCount };
  }
}
