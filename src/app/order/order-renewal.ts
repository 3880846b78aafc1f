import { DestroyRef, inject } from '@angular/core';
import { OrderChanges } from '@app/core/async/order-changes';
import { PagedList } from '@app/core/async/paged-list';
import { variablesOf } from '@app/core/models/base.models';
import { isSameId } from '@app/core/models/same-id';
import { renewOnWaking } from '@app/core/routing/renew-on-waking';
import { OrderEntity } from './models/order.models';
import { canPay } from './order-rules';
import { OrderStates } from './order-states';

type OrderCards = Readonly<Pick<PagedList<unknown>, 'isLoading' | 'renew'>> & {
  readonly items: readonly OrderEntity[];
};

const isMarkedDue = (order: OrderEntity) => !!variablesOf(order).isPay;

/**
 * Brings a list of orders up to date that has lain under other pages, or in a pocket. Search and place stay; only after a change
 * other than a payment does the list start over. Create it in a field initialiser of the page.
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
    renewOnWaking(list, () => list.renew());
  }

  /** `reload` must call this when it starts the list over. */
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
   * After payments alone, which may have been given up, search and place stay. After any other change the list starts over: a new
   * order stands at its top.
   */
  async catchUp(): Promise<void> {
    const { known } = this;
    const now = this.countChanges();
    if (this.destroyRef.destroyed || now.all === known.all) return;
    if (now.all - now.payments > known.all - known.payments) return void this.reload();
    this.known = now;
    // The old cards may still offer to pay what has been paid, so a failure removes them.
    this.running = this.list.renew('outdated');
    await this.running;
  }

  /** Whether the order can still be paid as its tapped card shows it. After a payment, this waits for the renewed list. */
  async isUnchanged(tapped: OrderEntity): Promise<boolean> {
    await this.running;
    const newest = this.list.items.find((order) => isSameId(order.Id, tapped.Id));
    if (!newest || String(newest.Status) !== String(tapped.Status)) return false;
    // The state may stay as it was when only a fee was due. Some cards offer to pay by the sums alone.
    return [isMarkedDue, canPay].every((isDue) => !isDue(tapped) || isDue(newest));
  }

  private countChanges() {
    return { all: this.changes.count, payments: this.changes.paymentCount };
  }
}
