import { inject } from '@angular/core';
import { orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { ConfigService } from '@app/core/config/config.service';
import { LanguageHelper } from '@app/core/language/language-helper';
import { textTable } from '@app/core/language/text-table';
import { Overlays } from '@app/core/overlay/overlays';
import { isSameId } from '@app/tmc/models/same-id';
import { showPriceSheet } from '../components/price-sheet/price-sheet.component';
import { HotelBookInfo, HotelPassengerBookInfo, RoomPlanEntity } from '../hotel.models';
import { NightPrice } from './room-prices';

export const roomReviewTexts = textTable(
  {
    isEnglish: false,
    title: '客房预订信息',
    remove: '删除房间',
    nights: '晚,共',
    next: '下一步',
    noRooms: '还没有选择房间',
  },
  {
    isEnglish: true,
    title: 'Reservation information',
    remove: 'Remove room',
    nights: 'night,',
    next: 'Next',
    noRooms: 'No room has been chosen yet',
  },
);

/** The room of each guest, for a last look before the booking page. */
export abstract class RoomReviewBase {
  protected abstract readonly texts: typeof roomReviewTexts.chinese;
  protected abstract readonly hotelService: {
    removeBookInfo(entry: HotelPassengerBookInfo, isRemovePassenger: boolean): void;
  };

  private defaultImage?: string;
  private readonly configService = inject(ConfigService);
  private readonly overlays = inject(Overlays);

  constructor() {
    void this.doRefresh();
  }

  protected async doRefresh(): Promise<void> {
    this.defaultImage ||= (await this.configService.getConfigAsync().catch(orElse(undefined)))?.DefaultImageUrl;
  }

  protected hasRoom(entries: readonly HotelPassengerBookInfo[] | null): boolean {
    return !!entries?.some(({ bookInfo }) => bookInfo);
  }

  protected async onRemoveBookInfo(entry: HotelPassengerBookInfo): Promise<void> {
    if (await AppHelper.confirm(LanguageHelper.getConfirmDeleteTip())) this.hotelService.removeBookInfo(entry, false);
  }

  protected onShowPriceDetails({ roomPlan }: HotelBookInfo): Promise<void> {
    return showPriceSheet(this.overlays, roomPlan, this.nightsOf(roomPlan), this.texts.nights);
  }

  protected roomDetailOf({ hotelEntity: hotel, hotelRoom: room }: HotelBookInfo) {
    const own = (hotel.HotelImages ?? [])
      .filter(({ Room }) => isSameId(Room?.Id, room.Id))
      .flatMap(({ FullFileName, FileName }) => FullFileName || FileName || []);
    return { hotel, room, roomImages: own.length || !this.defaultImage ? own : [this.defaultImage] };
  }

  protected abstract nightsOf(plan: RoomPlanEntity): NightPrice[];
}
