import { Directive, EventEmitter, Input, Output, Type, inject } from '@angular/core';
import add from '@icons/add.svg';
import trashOutline from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { addIcons } from '@app/core/icons';
import { LanguageHelper } from '@app/core/language/language-helper';
import { BookingPickers } from '../../form/booking-pickers';
import { AddContactEntity } from '../../form/contacts';
import { AddContactsModalComponent } from '../contact-search/add-contacts-modal.component';
import { ContactTexts } from './book-add-contacts.texts';

addIcons({ add, trashOutline });

/** Keeps a booking's extra contacts, a card for each. The list belongs to the page, which gets it after every change. */
@Directive()
export abstract class BookAddContactsBase {
  @Input() buttonText = '添加联系人';
  @Input() contacts?: AddContactEntity[];
  @Output() readonly contactsChange = new EventEmitter<AddContactEntity[]>();

  protected abstract readonly langOpt: ContactTexts;
  protected abstract readonly searchModal: Type<AddContactsModalComponent>;
  /** The title of each card. */
  protected readonly heading?: string;
  private readonly pickers = inject(BookingPickers);

  protected async onAddContacts(): Promise<void> {
    const contact = await this.pickers.pickContact(this.buttonText, this.searchModal);
    if (!contact) return;
    (this.contacts ??= []).push(contact);
    this.onChange();
  }

  protected async remove(contact: AddContactEntity): Promise<void> {
    if (await AppHelper.confirm(LanguageHelper.getConfirmDeleteTip())) {
      this.contacts = this.contacts?.filter((other) => other !== contact);
    }
    this.onChange();
  }

  protected onChange(): void {
    this.contactsChange.emit(this.contacts ?? []);
  }
}
