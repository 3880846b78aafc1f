import { Component, OnDestroy, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { CropSettings, CropStageComponent } from '@app/shared/pictures/crop-stage.component';
import { addressOfPickedFile } from '@app/shared/pictures/picked-file';
import { refundTexts } from '../refund-flight-ticket-tip/refund.texts';
import { PROOF_SIZE, Proof, proofOf } from './proof';

/** Lets the traveller choose and crop the picture that proves a refund involuntary. */
@Component({
  selector: 'app-upload-file',
  templateUrl: './upload-file.component.html',
  styleUrl: './upload-file.component.scss',
  imports: [CropStageComponent, IonButton],
})
export class UploadFileComponent implements OnDestroy {
  protected readonly langOpt = localize(refundTexts);
  protected picture?: { name: string; address: string };
  protected readonly stage = viewChild(CropStageComponent);
  protected readonly settings: CropSettings = ({ clientWidth }) => ({
    minCanvasWidth: clientWidth,
    minCropBoxWidth: clientWidth,
    minCropBoxHeight: clientWidth,
  });
  private readonly overlay = injectOwnOverlay<Proof>();

  ngOnDestroy(): void {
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

  protected onConfirm(): void {
    const cropped = this.stage()?.crop(PROOF_SIZE, { imageSmoothingQuality: 'high' });
    if (cropped && this.picture) void this.overlay.close(proofOf(cropped, this.picture.name));
  }

  protected onCancel(): void {
    void this.overlay.close();
  }
}
