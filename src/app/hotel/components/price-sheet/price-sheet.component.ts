import { Component, Input } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { NightPrice, calcNights } from '../../booking/room-prices';
import { RoomPlanEntity } from '../../hotel.models';

/** The price of each night of a plan. Any tap closes it. */
@Component({
  selector: 'app-price-sheet',
  template: `
    <h2>
      {{ heading }}<span class="ui-price"><small>￥</small>{{ total }}</span>
    </h2>
    <dl tabindex="0">
      @for (night of dates; track $index) {
        <dt>{{ night.date }}</dt>
        <dd>
          1×<span class="ui-num"><small>￥</small>{{ night.price }}</span>
        </dd>
      }
    </dl>
  `,
  styles: `
    h2 {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      margin: 0;
      padding: 20px var(--ui-gutter) var(--ui-gap-4);
      border-bottom: 1px solid var(--ui-line);
      font-size: var(--ui-text-lg);
      font-weight: 600;
    }
    dl {
      display: grid;
      grid-template-columns: 1fr auto;
      gap: var(--ui-gap-3);
      max-height: 50vh;
      margin: 0;
      padding: var(--ui-gap-4) var(--ui-gutter) calc(var(--ui-gap-6) + var(--ion-safe-area-bottom, 0px));
      overflow-y: auto;
    }
    dt {
      color: var(--ui-text-2);
    }
    dd {
      margin: 0;
      text-align: right;
    }
  `,
  host: { '(click)': 'overlay.close()' },
})
export class PriceSheetComponent {
  @Input() heading = '';
  @Input() total?: number | string;
  @Input() dates: NightPrice[] = [];

  protected readonly overlay = injectOwnOverlay();
}

/** `nightsWord` follows the number of nights. */
export async function showPriceSheet(
  overlays: Overlays,
  plan: RoomPlanEntity,
  dates: NightPrice[],
  nightsWord: string,
) {
  const heading = `${calcNights(plan) ?? ''}${nightsWord}`;
  const options = { cssClass: 'ui-sheet', htmlAttributes: { 'aria-label': heading } };
  await overlays.openModal(PriceSheetComponent, { heading, total: plan.TotalAmount, dates }, options);
}
