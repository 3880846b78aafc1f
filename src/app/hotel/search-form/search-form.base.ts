import { inject } from '@angular/core';
import { PolicyPopovers } from '@app/booking/passengers/policy-popovers';
import { SelectedPassengers, askBeforeRemoving } from '@app/booking/passengers/selected-passengers';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { injectOpenPage } from '@app/core/routing/open-page';
import { DayModel, TripType } from '@app/shared/calendar/calendar.models';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { StaffService } from '@app/tmc/staff.service';
import { injectStayLimit } from '../components/over-hotel/over-stay';
import type { HotelService } from '../hotel.service';
import { Stay, calcTotalNights } from '../rules/stay';

export type Guests = Pick<HotelService, 'getBookInfos' | 'getBookInfoSource' | 'removeBookInfo' | 'openCalendar'>;

/** The common part of the search pages at home and abroad: the nights, and the header with the guests and their rooms. */
export abstract class SearchFormBase {
  abstract readonly langOpt: Record<'chosenRooms' | 'addPassenger' | 'standard', string>;

  canAddPassengers = false;
  isSelf = false;

  protected abstract readonly service: Guests;
  protected abstract readonly ownProduct: FlightHotelTrainType;
  protected abstract readonly chosenRoomsPath: string;
  protected readonly passengerPath: string = 'select-passenger';
  protected readonly mayStay = injectStayLimit();
  protected readonly openPage = injectOpenPage();
  private readonly chosenPassengers = inject(SelectedPassengers);
  private readonly policyPopovers = inject(PolicyPopovers);
  private readonly staffService = inject(StaffService);

  abstract get stay(): Stay;

  get totalFlyDays(): number {
    const { checkInDate, checkOutDate } = this.stay;
    return checkInDate && checkOutDate ? calcTotalNights(checkInDate, checkOutDate) || 1 : 0;
  }

  get selectedBookInfosNumber(): number {
    return this.service.getBookInfos().filter(({ bookInfo }) => bookInfo).length;
  }

  get isShowSelectedInfos(): boolean {
    return this.selectedBookInfosNumber > 0;
  }

  get selectedPassengers(): number {
    return this.guests.getBookInfos().length;
  }

  /** The product of the passenger button. */
  protected get product(): FlightHotelTrainType {
    return this.ownProduct;
  }

  protected get guests(): Guests {
    return this.service;
  }

  onSelecDate(isCheckIn: boolean): Promise<DayModel[] | undefined> {
    return this.guests.openCalendar({ tripType: isCheckIn ? TripType.checkIn : TripType.checkOut });
  }

  onSelectPassenger(): void {
    this.openPage(this.passengerPath, { forType: this.product });
  }

  onOpenSelectedPassengers(): Promise<void> {
    return this.chosenPassengers.open(this.guests.getBookInfoSource(), askBeforeRemoving(this.guests.removeBookInfo));
  }

  onShowSelectedBookInfos(): void {
    this.openPage(this.chosenRoomsPath);
  }

  onShowStandardDesc(): Promise<void> {
    return this.policyPopovers.showStandard(this.ownProduct);
  }

  protected readBooker(): void {
    this.staffService.isSelfBookType().then((isSelf) => {
      this.isSelf = isSelf;
      this.canAddPassengers = !isSelf;
    }, AppHelper.alert);
  }
}
