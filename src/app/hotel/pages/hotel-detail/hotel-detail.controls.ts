import { HotelActionComponent } from '../../components/hotel-frame/hotel-action.component';
import { HotelFrameComponent } from '../../components/hotel-frame/hotel-frame.component';
import { HotelInfoComponent } from '../../components/hotel-info/hotel-info.component';
import { HotelSummaryComponent } from '../../components/hotel-summary/hotel-summary.component';
import { RoomPlanItemDfComponent } from '../../components/room-plan-item/room-plan-item-df.component';
import { RoomPlanItemEnComponent } from '../../components/room-plan-item/room-plan-item-en.component';
import { RoomPlanItemComponent } from '../../components/room-plan-item/room-plan-item.component';
import { RoomsSectionComponent } from '../../detail/rooms-section.component';

export const DETAIL_CONTROLS = [
  HotelActionComponent,
  HotelFrameComponent,
  HotelInfoComponent,
  HotelSummaryComponent,
  RoomPlanItemComponent,
  RoomPlanItemDfComponent,
  RoomPlanItemEnComponent,
  RoomsSectionComponent,
] as const;
