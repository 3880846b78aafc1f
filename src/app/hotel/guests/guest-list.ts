import { inject } from '@angular/core';
import { injectCredentialsRequest } from '@app/booking/passengers/credentials-request';
import { DocumentChoice } from '@app/booking/passengers/documents';
import { PassengerList } from '@app/booking/passengers/passenger-list';
import { SelfEntry } from '@app/booking/passengers/self-entry';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelPassengerBookInfo } from '../hotel.models';

/** The guests of a hotel booking, at home or abroad. Create it in a field initialiser. */
export class GuestList extends PassengerList<HotelPassengerBookInfo> {
  protected readonly staffService = inject(StaffService);
  protected readonly tmcService = inject(TmcService);
  protected readonly self: SelfEntry;
  readonly getPassengerCredentials = injectCredentialsRequest();

  constructor(chooseOwnDocument: DocumentChoice) {
    super();
    this.self = new SelfEntry(this, chooseOwnDocument);
  }

  /** Tells whether this call added the self-booker. */
  initSelfBookTypeBookInfos(isShowLoading = false): Promise<boolean> {
    return this.self.add(isShowLoading);
  }

  /** Marks the guest whose policy colours the plans: the only one, else the first without a room. */
  async setDefaultFilterPolicy(): Promise<void> {
    const isSelf = await this.staffService.isSelfBookType();
    const guests = this.get();
    const marked = isSelf || guests.length === 1 ? guests.at(0) : guests.find(({ bookInfo }) => !bookInfo);
    if (!marked) return;
    for (const guest of guests) guest.isFilterPolicy = guest === marked;
    this.publish();
  }
}
