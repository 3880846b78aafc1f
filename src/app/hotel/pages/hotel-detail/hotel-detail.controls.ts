import { HotelActionComponent } from '../../components/hotel-frame/hotel-action.component';
import { HotelFrameComponent } from '../../components/hotel-frame/hotel-frame.component';
import { HotelInfoComponent } from '../../components/hotel-info/hotel-info.component';
import { HotelSummaryComponent } from '../../components/hotel-summary/hotel-summary.component';
import { NoRoomsComponent } from '../../components/room-list/no-rooms.component';
import { RoomListComponent } from '../../components/room-list/room-list.component';
import { RoomPlanItemDfComponent } from '../../components/room-plan-item/room-plan-item-df.component';
import { RoomPlanItemEnComponent } from '../../components/room-plan-item/room-plan-item-en.component';
import { RoomPlanItemComponent } from '../../components/room-plan-item/room-plan-item.component';

// The template compiler imports a listed component from the file that the page names.
export {
  HotelActionComponent,
  HotelFrameComponent,
  HotelInfoComponent,
  HotelSummaryComponent,
  NoRoomsComponent,
  RoomListComponent,
  RoomPlanItemComponent,
  RoomPlanItemDfComponent,
  RoomPlanItemEnComponent,
};

export const DETAIL_CONTROLS = [
  HotelActionComponent,
  HotelFrameComponent,
  HotelInfoComponent,
  HotelSummaryComponent,
  NoRoomsComponent,
  RoomListComponent,
  RoomPlanItemComponent,
  RoomPlanItemDfComponent,
  RoomPlanItemEnComponent,
] as const;
