import { Directive, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Params } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import type { SelectPassengerBasePage } from '@app/booking/pages/select-passenger/select-passenger.base';
import { SelectedPassengers, askBeforeRemoving } from '@app/booking/passengers/selected-passengers';
import { CancelledError } from '@app/core/async/cancelled-error';
import { isEnglish } from '@app/core/language/language';
import { isSameId } from '@app/core/models/same-id';
import { Overlays } from '@app/core/overlay/overlays';
import { HotelRoomsBase, roomsFirst } from '@app/hotel/detail/hotel-rooms.base';
import { PlanVerdicts } from '@app/hotel/guests/plan-verdicts';
import { HotelDetailResult, HotelEntity, PassengerHotelPolicy, RoomPlanEntity } from '@app/hotel/hotel.models';
import { InfoRow, groupedInfoRows } from '@app/hotel/rules/hotel-info';
import { getStars } from '@app/hotel/rules/stars';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { InterRoomChoice } from '../../guests/inter-room-choice';
import { InterHotelEntity } from '../../international-hotel.models';
import { InternationalHotelService } from '../../international-hotel.service';
import { englishTextOf, withEnglishTexts } from '../../rules/english-texts';
import { OverviewRow, overviewRows } from '../../rules/hotel-overview';
import { detailData } from '../../rules/requests';
import { MOST_STARS_ABROAD } from '../../rules/stars';
import { InterHotelDetailTexts } from './international-hotel-detail.texts';

const passengerPicker = async () =>
  isEnglish()
    ? (await import('@app/booking/pages/select-passenger/select-passenger-en.page')).SelectPassengerEnPage
    : (await import('@app/booking/pages/select-passenger/select-passenger.page')).SelectPassengerPage;

/** The page of a hotel abroad: the one tapped in the list or, after a reload, the one in the URL. */
@Directive()
export abstract class InternationalHotelDetailBasePage extends HotelRoomsBase {
  abstract override readonly langOpt: InterHotelDetailTexts;

  protected readonly hotelService = inject(InternationalHotelService);
  private readonly guests = { get: this.hotelService.getBookInfos, source: this.hotelService.getBookInfoSource };

  readonly verdicts = new PlanVerdicts(this.guests, (plans, hotel) => this.askPolicy(plans, hotel), {
    heedsPermission: false,
    startsUnfiltered: true,
  });
  readonly choice = new InterRoomChoice(this.guests, this.verdicts, {
    mayBook: () => this.mayBook(),
    onSelectPassenger: () => this.onSelectPassenger(),
    onShowBookInfos: () => this.onShowBookInfos(),
  });
  protected readonly queryModel = toSignal(this.hotelService.getSearchConditionSource(), { requireSync: true });
  protected stars: number[] = [];
  protected infoRows: InfoRow[] = [];
  protected hotelDetails: OverviewRow[] = [];
  protected readonly imagesPath = 'international-hotel-show-images';
  protected readonly roomDetailPath = 'international-room-detail';

  private readonly overlays = inject(Overlays);
  private readonly selectedPassengers = inject(SelectedPassengers);
  private handedOver?: InterHotelEntity;

  constructor() {
    super();
    // The user may have tapped the next hotel while this page was still closing.
    this.destroyRef.onDestroy(() => {
      if (this.hotelService.viewHotel === this.handedOver) this.hotelService.viewHotel = undefined;
    });
  }

  protected async onSelectPassenger(): Promise<void> {
    const before = this.guests.get().map(({ id }) => id);
    await this.overlays.openModal<SelectPassengerBasePage>(passengerPicker(), {
      isOpenPageAsModal: true,
      forType: FlightHotelTrainType.HotelInternational,
      removeitem: askBeforeRemoving(this.hotelService.removeBookInfo),
    });
    const guests = this.guests.get();
    const marked = guests.find(({ id }) => !before.includes(id)) ?? guests.at(-1);
    for (const guest of guests) guest.isFilterPolicy = guest === marked;
    this.hotelService.setBookInfos(guests);
    await this.pageScope.keep(this.verdicts.getPolicy());
  }

  protected onOpenSelectedPassengers(): Promise<void> {
    return this.selectedPassengers.open(this.guests.source(), askBeforeRemoving(this.hotelService.removeBookInfo));
  }

  protected async mayBook(): Promise<boolean> {
    return true;
  }

  protected onShowBookInfos(): Promise<unknown> {
    return this.router.navigate([isEnglish() ? 'international-hotel-bookinfos_en' : 'international-hotel-bookinfos']);
  }

  protected onVisit({ hotelId }: Params): void {
    const hotel = (this.handedOver = this.hotelService.viewHotel);
    const id = hotel?.Id ?? hotelId;
    if (!isSameId(id, this.hotelId)) this.setHotel(hotel);
    this.hotelId = id;
  }

  protected searched(): unknown {
    return detailData(this.hotelService.getSearchCondition());
  }

  protected async loadHotel(hotelId: string): Promise<HotelDetailResult> {
    const hotel = await firstValueFrom(this.hotelService.getHotelDetail(hotelId));
    return { Hotel: hotel && withEnglishTexts(hotel, this.handedOver) };
  }

  protected show(answer?: HotelDetailResult): void {
    if (answer?.Hotel) this.setHotel(answer.Hotel);
  }

  protected override defaultPictures() {
    return { ...super.defaultPictures(), hotel: this.hotelService.HotelDefaultImg };
  }

  protected override setHotel(hotel?: InterHotelEntity): void {
    super.setHotel(hotel);
    const englishName = hotel && englishTextOf(hotel, 'name');
    if (englishName && !isEnglish()) this.hotelName = `${hotel.Name ?? ''}(${englishName})`;
    this.stars = getStars(hotel?.Category, MOST_STARS_ABROAD);
    if (this.look === 'default') this.infoRows = groupedInfoRows(hotel?.HotelDetails);
    else this.hotelDetails = overviewRows(hotel?.HotelDetails);
  }

  private async askPolicy(plans: RoomPlanEntity[], hotel: HotelEntity): Promise<PassengerHotelPolicy[]> {
    await Promise.all([roomsFirst(), this.hotelService.initSelfBookTypeBookInfos()]);
    if (this.destroyRef.destroyed) throw new CancelledError();
    this.noteGuests();
    return this.hotelService.getHotelPolicy(plans, hotel);
  }
}
