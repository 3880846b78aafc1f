import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { OrderView } from '../../detail/order-view';
import { flightDetailTexts } from './flight-detail.texts';
import { flightSlides } from './flight-views';

@Component({
  selector: 'app-order-flight-detail',
  template: `<app-slides-frame class="is-english" [order]="order" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderFlightDetailEnPage {
  protected readonly langOpt = flightDetailTexts.english;
  protected readonly order = new OrderView((shown) => flightSlides(shown, this.langOpt));
}
