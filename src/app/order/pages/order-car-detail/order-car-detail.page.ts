import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { carDetailTexts } from './car-detail.texts';
import { carSlides } from './car-views';

@Component({
  selector: 'app-order-car-detail',
  template: `<app-slides-frame [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderCarDetailPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = carDetailTexts;
  protected readonly partsOf = carSlides;
}
