import { Component, ElementRef, Input, NgZone, OnDestroy, ViewEncapsulation, inject } from '@angular/core';
import Cropper from 'cropperjs';

const TURN_DEGREES = 45;
/** Phones refuse larger canvases, and a camera's picture can exceed this. */
const LARGEST_CANVAS = 4096;

/** The cropper's options, which mostly depend on the room that the stage has. */
export type CropSettings = (stage: Pick<HTMLElement, 'clientWidth' | 'clientHeight'>) => Cropper.Options;

/**
 * A picture to move, zoom and turn under a crop box. It fills what a flex column leaves free; the buttons are its host's.
 * It brings the cropper along, so only what is itself loaded on demand may import it.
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
  private cropper?: Cropper;

  ngOnDestroy(): void {
    this.cropper?.destroy();
  }

  rotate(degrees = TURN_DEGREES): void {
    this.cropper?.rotate(degrees);
  }

  /** What lies under the box. Where there is no picture it is white: a JPEG would show black there. */
  crop(options: Cropper.GetCroppedCanvasOptions): HTMLCanvasElement | undefined {
    if (!this.isReady) return undefined;
    const usual = { maxWidth: LARGEST_CANVAS, maxHeight: LARGEST_CANVAS, fillColor: 'white' };
    return this.cropper?.getCroppedCanvas({ ...usual, ...options });
  }

  protected onPictureLoaded(image: HTMLImageElement): void {
    this.cropper?.destroy();
    this.isReady = false;
    const options: Cropper.Options = {
      viewMode: 0,
      dragMode: 'move',
      background: false,
      toggleDragModeOnDblclick: false,
      // The browser turns a photo upright itself; the cropper would decode megabytes in script to do so.
      checkOrientation: false,
      ...this.settings?.(this.host),
      ready: () => this.zone.run(() => (this.isReady = true)),
    };
    // Outside the zone, else every move of a finger would check all the pages beneath.
    this.cropper = this.zone.runOutsideAngular(() => new Cropper(image, options));
  }
}
