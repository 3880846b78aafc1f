import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BookingTexts } from '../../booking/booking.texts';
import { AddContactEntity } from '../../booking/contacts';
import { BookAddContactsComponent, BookAddContactsEnComponent } from '../book-contacts/book-add-contacts.component';
import { ContactTexts } from '../book-contacts/book-add-contacts.texts';

/** The extra contacts of the whole order, under their heading. */
@Component({
  selector: 'app-book-contacts-section',
  template: `
    @if (texts.contacts) {
      <h2 class="ui-section">{{ texts.contacts }}</h2>
    }
    @if (texts.isEnglish) {
      <app-book-addcontacts-comp-en
        [buttonText]="texts.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    } @else if (texts.contactRows; as rows) {
      <app-book-addcontacts-comp
        [texts]="rows"
        [buttonText]="texts.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    } @else {
      <app-book-addcontacts-comp
        [buttonText]="texts.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    }
  `,
  styles: ':host { display: block; }',
  imports: [BookAddContactsComponent, BookAddContactsEnComponent],
})
export class ContactsSectionComponent {
  @Input({ required: true }) texts!: BookingTexts & { contactRows?: ContactTexts };
  @Input() contacts: AddContactEntity[] = [];
  @Output() readonly contactsChange = new EventEmitter<AddContactEntity[]>();
}
