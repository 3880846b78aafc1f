import { Directive, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { HotelService } from '../../hotel.service';

/** Shows the pictures that a detail page has handed over. */
@Directive()
export abstract class ShowImagesBasePage {
  private readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly hotelName = this.query.get('hotelName') ?? '';
  protected readonly initPos = Number(this.query.get('initPos')) || 0;
  protected readonly images = inject(HotelService).showImages.map((image) => ({ ...image, imageUrl: image.url }));
}
