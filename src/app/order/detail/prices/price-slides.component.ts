import { Component, Input } from '@angular/core';
import { SwiperSlidesComponent } from '@app/shared/pictures/swiper-slides.component';
import { openingIdx } from '../detail-rules';
import { Breakdown } from './breakdowns';

/** Breakdowns to swipe through, with a dot for each. */
@Component({
  selector: 'app-price-slides',
  templateUrl: './price-slides.component.html',
  styleUrl: './price-slides.component.scss',
  imports: [SwiperSlidesComponent],
})
export class PriceSlidesComponent {
  @Input() breakdowns: Breakdown[] = [];
  protected activeIdx = 0;
  protected readonly openingIdx = openingIdx;
}
