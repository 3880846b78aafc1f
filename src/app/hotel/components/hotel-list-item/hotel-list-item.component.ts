import { Component, Input, OnChanges } from '@angular/core';
import { textTable } from '@app/core/language/text-table';
import { variablesOf } from '@app/core/models/base.models';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { HotelDayPriceEntity, HotelEntity, Numeric, SearchHotelModel } from '../../hotel.models';
import { getStars } from '../../rules/stars';
import { HotelStarsComponent } from '../hotel-stars/hotel-stars.component';

export const hotelRowTexts = textTable({ branch: '分', rise: '起' }, { branch: '/5', rise: 'From' });

export interface RowPictures {
  DefaultImageUrl?: string;
  PrerenderImageUrl?: string;
}

const LOWEST_SHOWN_GRADE = 4;

/** One hotel of the list. */
@Component({
  selector: 'app-hotel-list-item',
  templateUrl: './hotel-list-item.component.html',
  styleUrl: './hotel-list-item.component.scss',
  imports: [HotelStarsComponent, LazyLoadDirective],
})
export class HotelListItemComponent implements OnChanges {
  @Input({ required: true }) item: HotelDayPriceEntity = {};
  @Input() config?: RowPictures;
  @Input() langOpt = hotelRowTexts.chinese;
  @Input() searchHotelModel?: SearchHotelModel;

  protected hotel: HotelEntity = {};
  protected avgPrice?: Numeric;
  protected stars: number[] = [];
  protected score = '';
  protected distance = '';

  ngOnChanges(): void {
    this.hotel = this.item.Hotel ?? {};
    const { Category, Distance, Grade } = this.hotel;
    this.avgPrice = variablesOf(this.hotel).AvgPrice;
    this.stars = getStars(Category);
    this.score = Number(Grade) >= LOWEST_SHOWN_GRADE ? `${Grade}${this.langOpt.branch}` : '';
    this.distance = Distance ? `距离${this.searchHotelModel?.searchText?.Text ?? ''}直线距离约${Distance}` : '';
  }
}
