import { Component, Input, OnInit, TemplateRef, ViewChild } from '@angular/core';
import close from '@icons/close.svg';
import { Timers } from '@app/core/async/timers';
import { IonIcon, addIcons } from '@app/core/icons';
import { textsInUse } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/overlays';
import { LazyLoadDirective } from './lazy-load.directive';
import { picturesTexts } from './pictures.texts';
import { SlidesOptions } from './slides.models';
import { SwiperSlidesComponent } from './swiper-slides.component';

export interface ViewedImage {
  imageUrl: string;
  /** The viewer opens on the first such entry. */
  isActive?: boolean;
}

const DOUBLE_TAP_MS = 300;

/** Shows pictures on the whole screen, to swipe through and to zoom into. `ImageViewer` opens it. */
@Component({
  selector: 'app-img-control',
  templateUrl: './img-control.component.html',
  styleUrl: './img-control.component.scss',
  imports: [IonIcon, LazyLoadDirective, SwiperSlidesComponent],
})
export class ImgControlComponent implements OnInit {
  @Input() imageUrls: ViewedImage[] = [];
  @Input() defaultImage?: string;
  @Input() loadingImage?: string;

  protected readonly langOpt = textsInUse(picturesTexts);
  protected pos = 0;
  protected options?: SlidesOptions;

  @ViewChild('zoomable', { static: true }) private readonly slideTplRef?: TemplateRef<unknown>;
  private readonly overlay = injectOwnOverlay();
  private readonly closeTimer = new Timers();
  private lastTapAt = -Infinity;

  constructor() {
    addIcons({ close });
  }

  ngOnInit(): void {
    this.pos = this.imageUrls.findIndex((image) => image.isActive);
    const indicator = this.imageUrls.length > 1 ? undefined : 'none';
    this.options = { zoom: true, slideTplRef: this.slideTplRef, indicator };
  }

  onHide(): void {
    void this.overlay.close();
  }

  /** A tap closes, unless it turns out to be one half of the double tap that zooms. */
  protected onTap(): void {
    const isSecondTap = Date.now() - this.lastTapAt < DOUBLE_TAP_MS;
    this.lastTapAt = Date.now();
    this.closeTimer.cancelAll();
    if (!isSecondTap) this.closeTimer.after(DOUBLE_TAP_MS, () => this.onHide());
  }
}
