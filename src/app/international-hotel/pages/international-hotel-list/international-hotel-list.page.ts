import { Component } from '@angular/core';
import { DateCityComponent } from '@app/hotel/list-conditions/date-city/date-city.component';
import { DropPanelComponent } from '@app/hotel/list-conditions/drop-panel/drop-panel.component';
import { QueryTabComponent } from '@app/hotel/list-conditions/hotel-query/query-tab.component';
import { InGroupsPipe } from '@app/hotel/list-conditions/in-groups.pipe';
import { RecommendRankComponent } from '@app/hotel/list-conditions/recommend-rank/recommend-rank.component';
import { PinFabComponent } from '@app/shared/components/pin-fab/pin-fab.component';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { InterHotelListItemComponent } from './inter-hotel-list-item.component';
import { InterHotelStarpriceComponent } from './inter-hotel-starprice.component';
import { InternationalHotelListBase } from './international-hotel-list.base';
import { listTexts } from './international-hotel-list.texts';

const CONTROLS = [
  DateCityComponent,
  DropPanelComponent,
  InGroupsPipe,
  InterHotelListItemComponent,
  InterHotelStarpriceComponent,
  MarkableDirective,
  PinFabComponent,
  QueryTabComponent,
  RecommendRankComponent,
];

@Component({
  selector: 'app-international-hotel-list',
  templateUrl: './international-hotel-list.page.html',
  styleUrl: './international-hotel-list.page.scss',
  imports: [PAGE_CONTROLS, CONTROLS],
})
export class InternationalHotelListPage extends InternationalHotelListBase {
  readonly langOpt = listTexts.chinese;
}

@Component({
  selector: 'app-international-hotel-list-df',
  templateUrl: './international-hotel-list.page.html',
  styleUrl: './international-hotel-list.page.scss',
  imports: [PAGE_CONTROLS, CONTROLS],
})
export class InternationalHotelListDfPage extends InternationalHotelListPage {}

@Component({
  selector: 'app-international-hotel-list_en',
  templateUrl: './international-hotel-list.page.html',
  styleUrl: './international-hotel-list.page.scss',
  imports: [PAGE_CONTROLS, CONTROLS],
})
export class InternationalHotelListEnPage extends InternationalHotelListBase {
  readonly langOpt = listTexts.english;

  protected override get defaultPicture(): string | undefined {
    return this.config.DefaultImageUrl;
  }
}
