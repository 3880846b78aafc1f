import { Component, Input, OnChanges } from '@angular/core';
import { variablesOf } from '@app/core/models/base.models';
import { HotelRow, RowPictures } from '@app/hotel/components/hotel-list-item/hotel-list-item.component';
import { HotelStarsComponent } from '@app/hotel/components/hotel-stars/hotel-stars.component';
import { getStars } from '@app/hotel/rules/stars';
import { figure } from '@app/shared/optional-parts';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { InterHotelEntity } from '../../international-hotel.models';
import { MOST_STARS_ABROAD } from '../../rules/stars';

/** One hotel of the list, in the row of the domestic ones. */
@Component({
  selector: 'app-inter-hotel-list-item',
  templateUrl: '../../../hotel/components/hotel-list-item/hotel-list-item.component.html',
  styleUrl: '../../../hotel/components/hotel-list-item/hotel-list-item.component.scss',
  imports: [HotelStarsComponent, LazyLoadDirective],
})
export class InterHotelListItemComponent implements OnChanges {
  @Input({ required: true }) hotel: InterHotelEntity = {};
  @Input() config?: RowPictures;
  @Input() langOpt = { rise: '起' };

  protected row: HotelRow = { stars: [] };

  ngOnChanges(): void {
    const { hotel } = this;
    this.row = {
      picture: hotel.FileName,
      pictureText: '酒店图片',
      name: hotel.EnName || hotel.Name,
      address: hotel.EnAddress || hotel.Address,
      stars: getStars(hotel.Category, MOST_STARS_ABROAD),
      score: Number(hotel.Grade) ? `${hotel.Grade}分` : '',
      avgPrice: figure(variablesOf(hotel).AvgPrice),
    };
  }
}
