import { Component, EventEmitter, Input, Output } from '@angular/core';
import { BookingTexts } from '../../form/booking.texts';
import { AddContactEntity } from '../../form/contacts';
import { BookAddContactsComponent, BookAddContactsEnComponent } from '../book-contacts/book-add-contacts.component';
import { ContactTexts } from '../book-contacts/book-add-contacts.texts';

/** The extra contacts of the whole order, under their heading. */
@Component({
  selector: 'app-book-contacts-section',
  template: `
    @if (hasHeading) {
      <h2 class="ui-section">{{ langOpt.contacts }}</h2>
    }
    @if (langOpt.isEnglish) {
      <app-book-addcontacts-comp_en
        [buttonText]="langOpt.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    } @else if (langOpt.contactRows; as rows) {
      <app-book-addcontacts-comp
        [langOpt]="rows"
        [buttonText]="langOpt.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    } @else {
      <app-book-addcontacts-comp
        [buttonText]="langOpt.addContact"
        [contacts]="contacts"
        (contactsChange)="contactsChange.emit($event)"
      />
    }
  `,
  styles: ':host { display: block; }',
  imports: [BookAddContactsComponent, BookAddContactsEnComponent],
})
export class ContactsSectionComponent {
  @Input({ required: true }) langOpt!: BookingTexts & { contactRows?: ContactTexts };
  /** False if the text of the button already says what the section is for. */
  @Input() hasHeading = true;
  @Input() contacts: AddContactEntity[] = [];
  @Output() readonly contactsChange = new EventEmitter<AddContactEntity[]>();
}
