import { Directive, inject } from '@angular/core';
import { PicturePageBase } from '../../components/picture-view/picture-page.base';
import { HotelService } from '../../hotel.service';

/** Shows the pictures that a detail page has handed over. */
@Directive()
export abstract class ShowImagesBasePage extends PicturePageBase {
  protected readonly images = inject(HotelService).showImages?.map((image) => ({ ...image, imageUrl: image.url }));
}
