import { Component, EventEmitter, Input, OnChanges, Output, TemplateRef } from '@angular/core';
import { SlidesOptions } from '@app/shared/pictures/slides.models';
import { SwiperSlidesComponent } from '@app/shared/pictures/swiper-slides.component';

/** Slides that go round by themselves. The slider's code is fetched apart, so the tiles need not wait for it. */
@Component({
  selector: 'app-home-slider',
  template: `
    @defer (on immediate) {
      <app-swiper-slides
        [items]="items"
        [options]="options"
        (slideChange)="slideChange.emit($event)"
        (tap)="pick.emit($event.idx)"
      />
    }
  `,
  styles: ':host { display: block; height: 100%; }',
  imports: [SwiperSlidesComponent],
})
export class HomeSliderComponent implements OnChanges {
  @Input() items: readonly object[] = [];
  /** It is given the item as `item`, with its position as `item.idx`. */
  @Input() slide?: TemplateRef<unknown>;
  @Input() direction: SlidesOptions['direction'] = 'horizontal';
  @Input() speed = 300;
  @Input() isPlaying = true;
  @Output() readonly slideChange = new EventEmitter<number>();
  @Output() readonly pick = new EventEmitter<number>();

  protected options: SlidesOptions = {};

  ngOnChanges(): void {
    const { slide, direction, speed, isPlaying } = this;
    this.options = {
      slideTplRef: slide,
      direction,
      speed,
      rewind: true,
      indicator: 'none',
      // A swipe up or down belongs to the page.
      allowTouchMove: direction === 'horizontal',
      autoplay: isPlaying && { delay: 5000 },
    };
  }
}
