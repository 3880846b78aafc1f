import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import close from '@icons/close.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { OrComponent } from '../../components/or/or.component';
import { ImageViewer } from '../image-viewer';
import { ImgControlComponent } from '../img-control.component';
import { CropperOptions, PickedImage } from './picker.models';

addIcons({ close });

/** A list of picked pictures. The user can add, view and remove them. */
@Component({
  selector: 'app-images-manager',
  templateUrl: './images-manager.component.html',
  styleUrl: './images-manager.component.scss',
  imports: [ImgControlComponent, IonIcon, OrComponent],
})
export class ImagesManagerComponent {
  @Input() images?: PickedImage[] | null;
  @Input() isMulti = false;
  @Input() maxCount = Infinity;
  @Input() desc = false;
  @Input() chooseScene = true;
  @Input() canSelectFromGallery = true;
  @Input() cropperOptions?: CropperOptions;
  @Output() readonly imagesChange = new EventEmitter<PickedImage[]>();

  private readonly imageViewer = inject(ImageViewer);

  protected get list(): PickedImage[] {
    return this.images ?? [];
  }

  protected get hasRoom(): boolean {
    return this.list.length < (this.isMulti ? this.maxCount : 1);
  }

  onAddFile(picked: PickedImage): void {
    if (!this.isMulti) return this.change([picked]);
    const { fileName, fileValue, imageUrl } = picked;
    const entry = { fileName, fileValue, imageUrl: imageUrl || fileName || fileValue };
    this.change(this.hasRoom ? [...this.list, entry] : this.list);
  }

  onRemoveImage(entry: PickedImage): void {
    this.change(this.list.filter((image) => image !== entry));
  }

  onViewPic(entry: PickedImage, index: number): Promise<void> {
    this.list.forEach((image) => (image.isActive = image === entry));
    const addresses = this.list.map(({ imageUrl }) => imageUrl);
    return this.imageViewer.openImages(addresses, index);
  }

  private change(images: PickedImage[]): void {
    this.images = images;
    this.imagesChange.emit(images);
  }
}
