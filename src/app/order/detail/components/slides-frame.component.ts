import { Component, input } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { DetailSlide } from '../detail.models';
import { OrderView } from '../order-view';
import { DetailSlideComponent } from './detail-slide.component';
import { NoOrderComponent } from './no-order.component';
import { SlideContentComponent } from './slide-content.component';

/** An order in the base and English styles: a slide for the order, and one for each ticket, stay or ride. */
@Component({
  selector: 'app-slides-frame',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>{{ heading() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content [scrollY]="!order().parts.length">
      @if (order().parts.length) {
        <app-slide-content
          [tabs]="order().parts"
          [position]="order().activeIdx"
          (slideChange)="order().activeIdx = $event"
        >
          <ng-template let-index>
            <app-detail-slide
              [slide]="order().parts[index]"
              [isCurrent]="index === order().activeIdx"
              (action)="order().onAction($event)"
            />
          </ng-template>
        </app-slide-content>
      } @else {
        <app-no-order [request]="order().request" (retry)="order().getOrderInfo()" />
      }
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }
    :host(.is-english) {
      --label-width: 9em;
    }
    @media (max-width: 359px) {
      :host(.is-english) ion-title {
        padding-inline: 44px var(--ui-gap-2);
      }
    }
  `,
  imports: [PAGE_CONTROLS, DetailSlideComponent, NoOrderComponent, SlideContentComponent],
})
export class SlidesFrameComponent {
  readonly order = input.required<OrderView<DetailSlide>>();
  readonly heading = input.required<string>();
}
