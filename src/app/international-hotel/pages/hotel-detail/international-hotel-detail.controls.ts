import { HotelActionComponent } from '@app/hotel/components/hotel-frame/hotel-action.component';
import { HotelFrameComponent } from '@app/hotel/components/hotel-frame/hotel-frame.component';
import { HotelInfoComponent } from '@app/hotel/components/hotel-info/hotel-info.component';
import { HotelSummaryComponent } from '@app/hotel/components/hotel-summary/hotel-summary.component';
import { RoomsSectionComponent } from '@app/hotel/detail/rooms-section.component';
import { HotelOverviewComponent } from '../../components/hotel-overview/hotel-overview.component';
import {
  InterRoomPlanItemComponent,
  InterRoomPlanItemEnComponent,
} from '../../components/inter-room-plan-item/inter-room-plan-item.component';

export const DETAIL_CONTROLS = [
  HotelActionComponent,
  HotelFrameComponent,
  HotelInfoComponent,
  HotelSummaryComponent,
  RoomsSectionComponent,
  HotelOverviewComponent,
  InterRoomPlanItemComponent,
  InterRoomPlanItemEnComponent,
] as const;
