import { Component, ElementRef, ViewChild, input } from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { centreInStrip } from '@app/shared/scrolling';
import { Pane } from '../detail.models';
import { OrderView } from '../order-view';
import { DetailCardComponent } from './detail-card.component';
import { NoOrderComponent } from './no-order.component';

/** An order in the default style: the status in the header, a tab for each ticket, and one column of cards. */
@Component({
  selector: 'app-status-frame',
  templateUrl: './status-frame.component.html',
  styles: `
    :host {
      display: contents;
      --label-width: 5.5em;
    }
    app-detail-card.has-long-labels {
      --label-width: 6.5em;
    }
    ion-content {
      --padding-bottom: calc(var(--ui-gap-6) + var(--ion-safe-area-bottom, 0px));
    }
    .ui-status {
      min-height: 62px;
    }
    /* With a single ticket, the tab only shows its number. */
    .ui-strip button:only-child {
      min-width: 0;
      max-width: none;
      min-height: 24px;
      padding: 0;
      background: none;
      color: var(--ui-text-2);
      font-weight: 400;
      text-align: start;
      pointer-events: none;
    }
  `,
  imports: [PAGE_CONTROLS, DetailCardComponent, NoOrderComponent],
})
export class StatusFrameComponent {
  readonly order = input.required<OrderView<Pane>>();
  readonly heading = input.required<string>();

  private readonly timers = new Timers();

  @ViewChild('strip') protected set strip(strip: ElementRef<HTMLElement> | undefined) {
    if (strip) this.showActiveTab(strip.nativeElement, false);
  }

  protected onSelectTicket(index: number, strip: HTMLElement): void {
    this.order().activeIdx = index;
    this.showActiveTab(strip, true);
  }

  private showActiveTab(strip: HTMLElement, isSmooth: boolean): void {
    // The chosen tab is wider, so it is measured once it is drawn.
    this.timers.after(0, () => {
      const { parts, activeIdx } = this.order();
      centreInStrip(strip, strip.children[activeIdx], isSmooth, parts.at(activeIdx)?.tab?.restsAt);
    });
  }
}
