import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide, ShownOrder } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { trainDetailTexts } from './train-detail.texts';
import { trainSlides } from './train-views';

@Component({
  selector: 'app-order-train-detail',
  template: `<app-slides-frame [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderTrainDetailPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = trainDetailTexts.chinese;
  protected readonly partsOf = (shown: ShownOrder) => trainSlides(shown, this.langOpt);
}
