import { Component, Input, OnChanges } from '@angular/core';
import { textTable } from '@app/core/language/text-table';
import { variablesOf } from '@app/core/models/base.models';
import { figure } from '@app/shared/optional-parts';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { HotelDayPriceEntity, Numeric, SearchHotelModel } from '../../hotel.models';
import { getStars } from '../../rules/stars';
import { HotelStarsComponent } from '../hotel-stars/hotel-stars.component';

export const hotelRowTexts = textTable({ branch: '分', rise: '起' }, { branch: '/5', rise: 'From' });

export interface RowPictures {
  DefaultImageUrl?: string;
  PrerenderImageUrl?: string;
}

/** The data that a row shows, computed once. */
export interface HotelRow {
  picture?: string;
  pictureText?: string;
  name?: string;
  address?: string;
  stars: number[];
  score?: string;
  avgPrice?: Numeric;
  distance?: string;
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

  protected row: HotelRow = { stars: [] };

  ngOnChanges(): void {
    const hotel = this.item.Hotel ?? {};
    const distance = figure(hotel.Distance);
    this.row = {
      picture: hotel.FullFileName || hotel.FileName,
      name: hotel.Name,
      address: hotel.Address,
      stars: getStars(hotel.Category),
      score: Number(hotel.Grade) >= LOWEST_SHOWN_GRADE ? `${hotel.Grade}${this.langOpt.branch}` : '',
      avgPrice: figure(variablesOf(hotel).AvgPrice),
      distance: distance ? `距离${this.searchHotelModel?.searchText?.Text ?? ''}直线距离约${distance}` : '',
    };
  }
}
