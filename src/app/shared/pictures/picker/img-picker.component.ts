import { Component, Input, ViewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { CropSettings, CropStageComponent, fixedSquare } from '../crop-stage.component';
import { CroppedImage, CropperOptions } from './picker.models';

const BOX_SHARE = 0.9;
const QUALITY = 0.8;
/** Phones refuse a larger canvas. */
const LONGEST_SIDE = 4096;

/** The length of the result's longer side: that of the crop box, scaled to the given limits. */
export function outputSize({ width, height }: { width: number; height: number }, limits: CropperOptions): number {
  const least = Math.max(1, (limits.minWidth || 0) / width, (limits.minHeight || 0) / height);
  const most = Math.min((limits.maxWidth || Infinity) / width, (limits.maxHeight || Infinity) / height);
  return Math.min(Math.max(width, height) * Math.min(least, most), LONGEST_SIDE);
}

/** The crop dialog. It closes with the part of the picture in the box, or with undefined. */
@Component({
  selector: 'app-img-picker',
  template: `
    @if (isShown) {
      <app-crop-stage alt="图片" [src]="imgUrl" [settings]="settings" />
    }
    <footer>
      <ion-button color="light" (click)="cancel()">取消</ion-button>
      <ion-button color="light" [disabled]="!stage?.isReady" (click)="rotate()">旋转</ion-button>
      <ion-button [disabled]="!stage?.isReady" (click)="ok()">完成</ion-button>
    </footer>
  `,
  styleUrl: './img-picker.component.scss',
  imports: [CropStageComponent, IonButton],
})
export class ImgPickerComponent {
  @Input() imgUrl = '';
  @Input() cropperOptions?: CropperOptions;

  @ViewChild(CropStageComponent) protected readonly stage?: CropStageComponent;
  protected isShown = false;
  private readonly overlay = injectOwnOverlay<CroppedImage>();

  protected readonly settings: CropSettings = (stage) => ({ ...fixedSquare(BOX_SHARE)(stage), ...this.cropperOptions });

  /** Before this the modal has no size for the cropper to measure. */
  ionViewDidEnter(): void {
    this.isShown = true;
  }

  cancel(): void {
    void this.overlay.close();
  }

  rotate(): void {
    this.stage?.rotate();
  }

  ok(): void {
    const options = this.cropperOptions ?? {};
    const box = this.stage?.box;
    const paint = {
      fillStyle: options.fillColor || 'white',
      imageSmoothingQuality: options.imageSmoothingQuality || 'low',
    };
    const address = box && this.stage?.crop(outputSize(box, options), paint)?.toDataURL('image/jpeg', QUALITY);
    if (address) void this.overlay.close({ fileValue: address, imageUrl: address });
  }
}
