import { inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { BookingReset } from '../booking-reset';
import { LiveList } from './live-list';

/** One traveller of a booking, with his document and the offer chosen for him. */
export interface PassengerBookInfo<Choice = unknown> {
  id?: string;
  passenger?: StaffEntity;
  credential?: CredentialsEntity;
  /** The passenger's original document, if the booking form has replaced it. */
  ownCredential?: CredentialsEntity;
  /** No policy restricts this passenger. */
  isNotWhitelist?: boolean;
  bookInfo?: Choice;
  /** The ticket that is being changed. */
  exchangeInfo?: unknown;
  /** This passenger's policy colours the offers. */
  isFilterPolicy?: boolean;
  isReselect?: boolean;
}

/** The passengers of one product, until the user changes or starts a new booking. Create it in a field initialiser. */
export class PassengerList<Entry extends PassengerBookInfo> extends LiveList<Entry> {
  constructor() {
    super();
    inject(BookingReset).onAnnounce(() => this.removeAll());
  }

  add(entry?: Entry): void {
    if (!entry) return;
    entry.id = AppHelper.uuid();
    this.publish([...this.get(), entry]);
  }

  /** Flight tickets are issued to the account that the document names. */
  addUnderAccount(entry?: Entry): void {
    if (!entry?.passenger) return;
    const { passenger, credential } = entry;
    if (credential && (!credential.Account || entry.isNotWhitelist)) credential.Account = passenger.Account;
    entry.isNotWhitelist = passenger.isNotWhiteList;
    this.add(entry);
  }

  /** Takes away the whole passenger, or only his offer. */
  drop({ id }: Entry, isRemovePassenger = false): void {
    if (isRemovePassenger) this.publish(this.get().filter((entry) => entry.id !== id));
    else this.clearChoices(this.get().filter((entry) => entry.id === id));
  }

  clearChoices(entries: Entry[] = this.get()): void {
    for (const entry of entries) entry.bookInfo = undefined;
    this.publish();
  }
}
