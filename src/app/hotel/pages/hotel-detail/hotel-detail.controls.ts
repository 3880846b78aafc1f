import { PolicyKeyComponent } from '@app/tmc/components/policy-key/policy-key.component';
import { HotelFrameComponent } from '../../components/hotel-frame/hotel-frame.component';
import { HotelInfoComponent } from '../../components/hotel-info/hotel-info.component';
import { HotelStarsComponent } from '../../components/hotel-stars/hotel-stars.component';
import { RoomListComponent } from '../../components/room-list/room-list.component';
import { RoomPlanItemDfComponent } from '../../components/room-plan-item/room-plan-item-df.component';
import { RoomPlanItemEnComponent } from '../../components/room-plan-item/room-plan-item-en.component';
import { RoomPlanItemComponent } from '../../components/room-plan-item/room-plan-item.component';
import { StayRowComponent } from '../../components/stay-row/stay-row.component';

// The template compiler imports a listed component from the file that the page names.
export {
  HotelFrameComponent,
  HotelInfoComponent,
  HotelStarsComponent,
  PolicyKeyComponent,
  RoomListComponent,
  RoomPlanItemComponent,
  RoomPlanItemDfComponent,
  RoomPlanItemEnComponent,
  StayRowComponent,
};

export const DETAIL_CONTROLS = [
  HotelFrameComponent,
  HotelInfoComponent,
  HotelStarsComponent,
  PolicyKeyComponent,
  RoomListComponent,
  RoomPlanItemComponent,
  RoomPlanItemDfComponent,
  RoomPlanItemEnComponent,
  StayRowComponent,
] as const;
