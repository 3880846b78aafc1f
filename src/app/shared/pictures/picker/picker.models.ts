import type Cropper from 'cropperjs';
import type { ViewedImage } from '../img-control.component';

export interface CroppedImage {
  /** A JPEG as a data address; empty for a picture of the gallery. */
  fileValue: string;
  imageUrl: string;
}

export interface PickedImage extends CroppedImage, ViewedImage {
  /** The address, for a picture of the gallery. */
  name?: string;
  /** Empty for a photo from the camera, the address for a picture of the gallery. */
  fileName: string;
}

export type CropperOptions = Cropper.Options & Omit<Cropper.GetCroppedCanvasOptions, 'width' | 'height' | 'rounded'>;
