import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import trashOutline from '@icons/trash-outline.svg';
import { orElse } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { ConfigService } from '@app/core/config/config.service';
import { addIcons } from '@app/core/icons';
import { LanguageHelper } from '@app/core/language/language-helper';
import { textTable } from '@app/core/language/text-table';
import { Overlays } from '@app/core/overlay/overlays';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { isSameId } from '@app/tmc/models/same-id';
import { nightlyPrices } from '../../booking/room-prices';
import { ChangeRoomplanDateComponent } from '../../components/change-roomplan-date/change-roomplan-date.component';
import { showPriceSheet } from '../../components/price-sheet/price-sheet.component';
import {
  RoomShowItemComponent,
  RoomShowItemEnComponent,
} from '../../components/room-show-item/room-show-item.component';
import { RoomWishesComponent } from '../../components/room-wishes/room-wishes.component';
import { HotelBookInfo, HotelPassengerBookInfo } from '../../hotel.models';
import { HotelService } from '../../hotel.service';

const texts = textTable(
  { isEnglish: false, title: '客房预订信息', remove: '删除房间', nights: '晚,共', next: '下一步' },
  { isEnglish: true, title: 'Reservation information', remove: 'Remove room', nights: 'night,', next: 'Next' },
);

const imports = [
  PAGE_CONTROLS,
  AsyncPipe,
  ChangeRoomplanDateComponent,
  RoomShowItemComponent,
  RoomShowItemEnComponent,
  RoomWishesComponent,
];

/** The room of each guest, for a last look before the booking page. */
@Component({
  selector: 'app-hotel-room-bookedinfos',
  templateUrl: './hotel-room-bookedinfos.page.html',
  styleUrl: './hotel-room-bookedinfos.page.scss',
  imports,
})
export class HotelRoomBookedInfosPage {
  protected readonly texts = texts.chinese;
  protected readonly hotelService = inject(HotelService);
  protected readonly bookInfos$ = this.hotelService.getBookInfoSource();
  /** Nothing offers the sheet: it would move the search, and leave the chosen rooms on their old dates. */
  protected isShowChangeDate = false;

  private defaultImage?: string;
  private readonly configService = inject(ConfigService);
  private readonly openPage = injectOpenPage();
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);

  constructor() {
    addIcons({ trashOutline });
    void this.doRefresh();
  }

  protected async doRefresh(): Promise<void> {
    this.defaultImage ||= (await this.configService.getConfigAsync().catch(orElse(undefined)))?.DefaultImageUrl;
  }

  protected async onRemoveBookInfo(entry: HotelPassengerBookInfo): Promise<void> {
    if (await AppHelper.confirm(LanguageHelper.getConfirmDeleteTip())) this.hotelService.removeBookInfo(entry, false);
  }

  protected onShowPriceDetails({ roomPlan }: HotelBookInfo): Promise<void> {
    return showPriceSheet(
      this.overlays,
      roomPlan,
      roomPlan.BeginDate ? nightlyPrices(roomPlan) : [],
      this.texts.nights,
    );
  }

  protected onShowRoomDetail({ hotelEntity: hotel, hotelRoom: room }: HotelBookInfo): void {
    const own = (hotel.HotelImages ?? [])
      .filter(({ Room }) => isSameId(Room?.Id, room.Id))
      .flatMap(({ FullFileName, FileName }) => FullFileName || FileName || []);
    const roomImages = own.length || !this.defaultImage ? own : [this.defaultImage];
    this.hotelService.showRoomDetailInfo = { hotel, room, roomImages };
    void this.router.navigate(['hotel-room-detail']);
  }

  protected async nextStep(): Promise<void> {
    await this.openPage('hotel-book');
    await this.hotelService.dismissAllTopOverlays();
  }
}

@Component({
  selector: 'app-hotel-room-bookedinfos-en',
  templateUrl: './hotel-room-bookedinfos.page.html',
  styleUrl: './hotel-room-bookedinfos.page.scss',
  imports,
})
export class HotelRoomBookedInfosEnPage extends HotelRoomBookedInfosPage {
  protected override readonly texts = texts.english;
}
