import { Component, ElementRef, Input, NgZone, OnDestroy, ViewEncapsulation, inject, viewChild } from '@angular/core';
import Cropper from 'cropperjs';
import { showView, viewOf } from './crop-view';

const TURN_DEGREES = 45;

/** The cropper's options, which mostly depend on the room that the stage has. */
export type CropSettings = (stage: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>) => Cropper.Options;

/** A fixed square box under which the picture moves. `share` is its minimum share of the stage's width. */
export function fixedSquare(share: number): CropSettings {
  return ({ clientWidth, clientHeight }) => ({
    aspectRatio: 1,
    cropBoxMovable: false,
    cropBoxResizable: false,
    minCropBoxWidth: clientWidth * share,
    minCropBoxHeight: clientWidth * share,
    minCanvasWidth: clientWidth,
    minCanvasHeight: clientHeight,
  });
}

/**
 * A picture to move, zoom and rotate under a crop box. It fills the free space of a flex column; its host adds the buttons. It
 * imports the cropper library, so only code that is loaded on demand may import it.
 */
@Component({
  selector: 'app-crop-stage',
  template: `<img #image [src]="src" [alt]="alt" (load)="onPictureLoaded(image)" />`,
  styleUrl: './crop-stage.component.scss',
  // The cropper makes its own elements, which scoped styles would not reach.
  encapsulation: ViewEncapsulation.None,
})
export class CropStageComponent implements OnDestroy {
  @Input({ required: true }) src = '';
  @Input({ required: true }) alt = '';
  @Input() settings?: CropSettings;

  isReady = false;
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly image = viewChild.required<ElementRef<HTMLImageElement>>('image');
  private cropper?: Cropper;

  ngOnDestroy(): void {
    this.cropper?.destroy();
  }

  /** The crop box in the photo's own pixels. */
  get box(): Cropper.Data | undefined {
    return this.cropper?.getData();
  }

  /** Rotates the picture around the middle of the crop box. */
  rotate(degrees = TURN_DEGREES): void {
    const { cropper, host } = this;
    if (!this.isReady || !cropper) return;
    const view = viewOf(cropper, host);
    cropper.rotate(degrees);
    showView(cropper, host, view);
  }

  /**
   * The part of the picture in the box, with `size` pixels on the longer side. The cropper's own export first paints the whole
   * photo, on a canvas that is too large for phones. With a size limit, it cuts a rotated photo at the wrong scale.
   */
  crop(size: number, paint: Partial<CanvasImageSmoothing & CanvasFillStrokeStyles>): HTMLCanvasElement | undefined {
    if (!this.isReady || !this.cropper) return undefined;
    const box = this.cropper.getData();
    const turned = this.cropper.getCanvasData();
    const scale = size / Math.max(box.width, box.height);
    const canvas = document.createElement('canvas');
    canvas.width = Math.round(box.width * scale);
    canvas.height = Math.round(box.height * scale);
    const context = canvas.getContext('2d');
    if (!context) return undefined;

    // A JPEG would show black where there is no picture.
    Object.assign(context, { fillStyle: 'white' }, paint);
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.scale(scale, scale);
    context.translate(turned.naturalWidth / 2 - box.x, turned.naturalHeight / 2 - box.y);
    context.rotate((box.rotate * Math.PI) / 180);
    const image = this.image().nativeElement;
    context.drawImage(image, -image.naturalWidth / 2, -image.naturalHeight / 2);
    return canvas;
  }

  protected onPictureLoaded(image: HTMLImageElement): void {
    this.cropper?.destroy();
    this.isReady = false;
    const options: Cropper.Options = {
      viewMode: 0,
      dragMode: 'move',
      background: false,
      toggleDragModeOnDblclick: false,
      // The browser rotates a photo by its orientation itself. The cropper would decode megabytes in JavaScript to do so.
      checkOrientation: false,
      ...this.settings?.(this.host),
      ready: () => this.zone.run(() => this.onReady()),
    };
    // Runs outside the zone. Otherwise each move of a finger would trigger change detection.
    this.cropper = this.zone.runOutsideAngular(() => new Cropper(image, options));
  }

  private onReady(): void {
    // Otherwise a wide photo would leave gaps in a fixed box.
    if (this.cropper && this.settings?.(this.host).cropBoxMovable === false) {
      showView(this.cropper, this.host, { x: 0, y: 0, zoom: 1 });
    }
    this.isReady = true;
  }
}
