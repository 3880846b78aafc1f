import { NgTemplateOutlet } from '@angular/common';
import { Component, EventEmitter, Input, OnChanges, Output, SimpleChanges, TemplateRef, inject } from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { FlyInOutDirective } from '@app/shared/components/fly-in-out/fly-in-out.directive';
import { UnfoldedDirective } from '@app/shared/directives/unfolded.directive';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelEntity, PlanColors, RoomEntity, RoomRequest } from '../../hotel.models';
import { getRoomImages, picturesOr, thumbnailOf } from '../../rules/hotel-pictures';
import { canBook, isFullOnly } from '../../rules/plan-policy';
import { getRoomLowestAvgPrice } from '../../rules/rooms';

const ROOMS_AT_ONCE = 6;
const PAUSE_MS = 120;

export interface RoomListTexts {
  roomName(room: RoomEntity): string | undefined;
  roomFacts(room: RoomEntity): string[];
  pictureCount(count: number): string;
  roomPictures: string;
  details: string;
  full: string;
  from: string;
}

interface RoomRow {
  room: RoomEntity;
  name?: string;
  facts: string[];
  thumbnail?: string;
  badge: string;
  price: number;
  isFull: boolean;
  isShowRoomPlans: boolean;
}

/** A hotel's rooms. An opened room draws each plan with `planRow`. */
@Component({
  selector: 'app-room-list',
  templateUrl: './room-list.component.html',
  styleUrl: './room-list.component.scss',
  imports: [FlyInOutDirective, LazyLoadDirective, NgTemplateOutlet, UnfoldedDirective],
})
export class RoomListComponent implements OnChanges {
  @Input({ required: true }) hotel!: HotelEntity;
  @Input({ required: true }) langOpt!: RoomListTexts;
  @Input() colors: PlanColors = {};
  @Input() planRow?: TemplateRef<RoomRequest>;
  @Input() defaultImage?: string;
  /** Used as the picture of a room that has none. */
  @Input() standInImage?: string;
  @Input() showsPriceWhenFull = false;
  @Input() hasPictureCount = true;
  @Input() loadingImage?: string;
  @Output() readonly showRoomPlans = new EventEmitter<RoomEntity>();
  @Output() readonly showRoomImages = new EventEmitter<RoomEntity>();
  @Output() readonly showRoomDetails = new EventEmitter<RoomEntity>();

  protected rows: RoomRow[] = [];
  private readonly isAgent = inject(TmcService).isAgent;
  private readonly timers = new Timers();

  ngOnChanges({ hotel }: SimpleChanges): void {
    if (hotel) {
      this.timers.cancelAll();
      this.rows = [];
      this.drawMore();
    }
    for (const row of this.rows) Object.assign(row, this.offerOf(row.room));
  }

  protected onShowRoomPlans(row: RoomRow): void {
    row.isShowRoomPlans = !row.isShowRoomPlans;
    this.showRoomPlans.emit(row.room);
  }

  // A screenful at a time: all the rooms of a large hotel at once would stall the page as it slides in.
  private drawMore(): void {
    const rest = (this.hotel.Rooms ?? []).slice(this.rows.length);
    this.rows.push(...rest.slice(0, ROOMS_AT_ONCE).map((room) => this.rowOf(room)));
    if (rest.length > ROOMS_AT_ONCE) this.timers.after(PAUSE_MS, () => this.drawMore());
  }

  private rowOf(room: RoomEntity): RoomRow {
    const images = picturesOr(getRoomImages(this.hotel, room), this.standInImage);
    return {
      room,
      name: this.langOpt.roomName(room),
      facts: this.langOpt.roomFacts(room).filter(Boolean),
      thumbnail: thumbnailOf(images.at(0)),
      badge: this.hasPictureCount && images.length ? this.langOpt.pictureCount(images.length) : '',
      ...this.offerOf(room),
      isShowRoomPlans: false,
    };
  }

  private offerOf(room: RoomEntity): Pick<RoomRow, 'price' | 'isFull'> {
    const { colors, isAgent } = this;
    const price = getRoomLowestAvgPrice(room, (plan) => canBook(plan, colors, isAgent));
    return { price, isFull: isFullOnly(room, colors) };
  }
}
