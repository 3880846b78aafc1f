import { Component, EventEmitter, Input, OnChanges, Output, SimpleChanges } from '@angular/core';
import { ConfigEntity } from '@app/core/config/config.service';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { SlideItem } from '@app/shared/pictures/slides.models';
import { HomeSliderComponent } from './home-slider.component';

/** Pictures with a dot for each; the company's default picture while there are none. */
@Component({
  selector: 'app-picture-slides',
  templateUrl: './picture-slides.component.html',
  styleUrl: './picture-slides.component.scss',
  imports: [HomeSliderComponent, LazyLoadDirective],
})
export class PictureSlidesComponent<Picture extends SlideItem> implements OnChanges {
  @Input() pictures: readonly Picture[] = [];
  @Input() config?: ConfigEntity;
  /** Shown if a picture fails to load. By default, it is the company's default picture. */
  @Input() defaultImage?: string;
  /** The name of a picture without a text. */
  @Input() unnamed = '';
  @Input() canOpen: (picture: Picture) => boolean = () => true;
  @Output() readonly pick = new EventEmitter<Picture>();

  protected curIndex = 0;

  ngOnChanges({ pictures }: SimpleChanges): void {
    if (pictures && !this.pictures.length) this.curIndex = 0;
  }
}
