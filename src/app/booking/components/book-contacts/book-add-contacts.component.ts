import { Component, Input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonIcon } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import {
  AddContactsModalComponent,
  AddContactsModalDfComponent,
  AddContactsModalEnComponent,
} from '../contact-search/add-contacts-modal.component';
import { BookAddContactsBase } from './book-add-contacts.base';
import { contactTexts, defaultStyleContactTexts } from './book-add-contacts.texts';

const imports = [ChoiceRowComponent, IonButton, IonIcon, TextRowComponent];

/** The extra contacts, in the language in use. */
@Component({
  selector: 'app-book-addcontacts-comp',
  templateUrl: './book-add-contacts.component.html',
  styleUrl: './book-add-contacts.component.scss',
  imports,
})
export class BookAddContactsComponent extends BookAddContactsBase {
  @Input() langOpt = localize(contactTexts);
  protected readonly searchModal = AddContactsModalComponent;
}

/** The extra contacts of the English pages. */
@Component({
  selector: 'app-book-addcontacts-comp_en',
  templateUrl: './book-add-contacts.component.html',
  styleUrl: './book-add-contacts.component.scss',
  imports,
})
export class BookAddContactsEnComponent extends BookAddContactsBase {
  protected readonly langOpt = contactTexts.english;
  protected readonly searchModal = AddContactsModalEnComponent;
}

/** The extra contacts of the default style. */
@Component({
  selector: 'app-book-addcontacts-comp-df',
  templateUrl: './book-add-contacts.component.html',
  styleUrl: './book-add-contacts.component.scss',
  imports,
})
export class BookAddContactsDfComponent extends BookAddContactsBase {
  protected readonly langOpt = defaultStyleContactTexts;
  protected readonly searchModal = AddContactsModalDfComponent;
  protected override readonly heading = defaultStyleContactTexts.heading;
}
