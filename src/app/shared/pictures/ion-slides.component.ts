import { Component, Input, OnChanges, TemplateRef, ViewChild } from '@angular/core';
import type { SwiperOptions } from 'swiper/types';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LazyLoadDirective } from './lazy-load.directive';
import { SlideItem, SlidesOptions } from './slides.models';
import { SwiperSlidesComponent } from './swiper-slides.component';

/** The plain slider: each slide is a picture or, without one, a text. */
@Component({
  selector: 'app-ion-slides',
  template: `
    <ng-template #slide let-item="item">
      @if (item.imageUrl) {
        <div class="slide-picture">
          <img alt="图片" [lazyLoad]="item.imageUrl" [defaultImage]="defaultImage" />
          @if (item.desc) {
            <p class="slide-caption">{{ item.desc }}</p>
          }
          @if (logoUrl) {
            <img class="slide-logo" alt="logo" [src]="logoUrl" />
          }
        </div>
      } @else {
        <p class="slide-text">{{ item.text }}</p>
      }
    </ng-template>
    <app-swiper-slides
      [items]="items"
      [options]="sliderOptions"
      [logoUrl]="logoUrl"
      [bgColorBlack]="bgColorBlack && isShowImage"
    />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  imports: [LazyLoadDirective, SwiperSlidesComponent],
})
export class IonSlidesComponent implements OnChanges {
  @Input() items?: readonly SlideItem[] | null;
  @Input() options?: SwiperOptions | null;
  @Input() logoUrl?: string;
  @Input() defaultImage = AppHelper.getDefaultLoadingImage();
  @Input() bgColorBlack = false;

  protected isShowImage = false;
  protected sliderOptions?: SlidesOptions;
  @ViewChild('slide', { static: true }) private readonly slideTplRef?: TemplateRef<unknown>;

  ngOnChanges(): void {
    this.isShowImage = !!this.items?.some((item) => item.imageUrl);
    const indicator = this.isShowImage ? undefined : 'none';
    this.sliderOptions = { ...this.options, slideTplRef: this.slideTplRef, indicator };
  }
}
