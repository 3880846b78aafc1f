import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { OrderView } from '../../detail/order-view';
import { trainDetailTexts } from './train-detail.texts';
import { trainSlides } from './train-views';

@Component({
  selector: 'app-order-train-detail_en',
  template: `<app-slides-frame class="is-english" [order]="order" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderTrainDetailEnPage {
  protected readonly langOpt = trainDetailTexts.english;
  protected readonly order = new OrderView((shown) => trainSlides(shown, this.langOpt));
}
