import { Component, NgZone, OnDestroy, ViewEncapsulation, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import Cropper from 'cropperjs';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { textsInUse } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/overlays';
import { addressOfPickedFile } from '@app/shared/pictures/picked-file';
import { refundTexts } from '../refund-flight-ticket-tip/refund.texts';
import { PROOF_PAPER, PROOF_SIZE, Proof, proofOf } from './proof';

const TURN_DEGREES = 45;
/** Phones refuse larger canvases, and a camera's picture can exceed this. */
const LARGEST_CANVAS = 4096;

/** Lets the traveller choose and crop the picture that proves a refund involuntary. */
@Component({
  selector: 'app-upload-file',
  templateUrl: './upload-file.component.html',
  styleUrl: './upload-file.component.scss',
  // The cropper makes its own elements, which scoped styles would not reach.
  encapsulation: ViewEncapsulation.None,
  imports: [IonButton],
})
export class UploadFileComponent implements OnDestroy {
  protected readonly texts = textsInUse(refundTexts);
  protected picture?: { name: string; address: string };
  protected isReady = false;
  private readonly overlay = injectOwnOverlay<Proof>();
  private readonly zone = inject(NgZone);
  private cropper?: Cropper;

  ngOnDestroy(): void {
    this.cropper?.destroy();
    if (this.picture) URL.revokeObjectURL(this.picture.address);
  }

  protected async onFileChosen(input: HTMLInputElement): Promise<void> {
    const file = input.files?.[0];
    if (!file) return;
    try {
      this.picture = { name: file.name, address: await addressOfPickedFile(file) };
    } catch (reason) {
      AppHelper.alert(reason);
    } finally {
      input.value = '';
    }
  }

  protected onPictureLoaded(image: HTMLImageElement, { clientWidth }: HTMLElement): void {
    this.cropper?.destroy();
    // Outside the zone, else every move of a finger would check the whole order list beneath.
    this.cropper = this.zone.runOutsideAngular(
      () =>
        new Cropper(image, {
          viewMode: 0,
          dragMode: 'move',
          background: false,
          toggleDragModeOnDblclick: false,
          minCanvasWidth: clientWidth,
          minCropBoxWidth: clientWidth,
          minCropBoxHeight: clientWidth,
          ready: () => this.zone.run(() => (this.isReady = true)),
        }),
    );
  }

  protected onRotate(): void {
    this.cropper?.rotate(TURN_DEGREES);
  }

  protected onConfirm(): void {
    const cropped = this.cropper?.getCroppedCanvas({
      width: PROOF_SIZE,
      height: PROOF_SIZE,
      maxWidth: LARGEST_CANVAS,
      maxHeight: LARGEST_CANVAS,
      fillColor: PROOF_PAPER,
      imageSmoothingQuality: 'high',
    });
    if (cropped && this.picture) void this.overlay.close(proofOf(cropped, this.picture.name));
  }

  protected onCancel(): void {
    void this.overlay.close();
  }
}
