import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { PinFabComponent } from '@app/shared/components/pin-fab/pin-fab.component';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { HotelListItemComponent } from '../../components/hotel-list-item/hotel-list-item.component';
import { DateCityComponent } from '../../list-conditions/date-city/date-city.component';
import { DropPanelComponent } from '../../list-conditions/drop-panel/drop-panel.component';
import { HotelFilterComponent } from '../../list-conditions/hotel-filter/hotel-filter.component';
import { HotelGeoComponent } from '../../list-conditions/hotel-geo/hotel-geo.component';
import { HotelQueryComponent } from '../../list-conditions/hotel-query/hotel-query.component';
import { HotelStarpriceEnComponent } from '../../list-conditions/hotel-starprice/hotel-starprice-en.component';
import { HotelStarpriceComponent } from '../../list-conditions/hotel-starprice/hotel-starprice.component';
import { InGroupsPipe } from '../../list-conditions/in-groups.pipe';
import { RecommendRankComponent } from '../../list-conditions/recommend-rank/recommend-rank.component';

export const HOTEL_LIST_CONTROLS = [
  DateCityComponent,
  DropPanelComponent,
  HotelFilterComponent,
  HotelGeoComponent,
  HotelListItemComponent,
  HotelQueryComponent,
  HotelStarpriceComponent,
  HotelStarpriceEnComponent,
  InGroupsPipe,
  IonSegment,
  IonSegmentButton,
  MarkableDirective,
  PinFabComponent,
  RecommendRankComponent,
] as const;
