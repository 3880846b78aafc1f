import { Component, Input, inject } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { plainMobile } from '@app/core/typed-text';
import { KeywordSearch, KeywordSearchOptions } from '@app/shared/search/keyword-search';
import { SearchModalComponent } from '@app/shared/search/search-modal.component';
import { SelectItem } from '@app/tmc/models/company.models';
import { TmcService } from '@app/tmc/tmc.service';
import { pickerTexts } from '../../form/booking-pickers.texts';

const template = `<app-search-modal [heading]="title || langOpt.contactTitle" [placeholder]="hint" [search]="search" />`;

function contactSearch(rows: Partial<KeywordSearchOptions<SelectItem>> = {}) {
  const tmcService = inject(TmcService);
  return new KeywordSearch<SelectItem>((typed) => tmcService.searchLinkman(plainMobile(typed)), {
    label: ({ Text }) => Text,
    debounce: 400,
    ...rows,
  });
}

/** Finds a colleague to add to an order's contacts. */
@Component({ selector: 'app-addcontacts-modal', template, imports: [SearchModalComponent] })
export class AddContactsModalComponent {
  @Input() title = '';

  protected readonly langOpt = localize(pickerTexts);
  protected readonly hint = this.langOpt.contactHint;
  protected readonly search = contactSearch();
}

/** The contact search of the English pages, where a name stands both translated and as it is stored. */
@Component({ selector: 'app-addcontacts-modal_en', template, imports: [SearchModalComponent] })
export class AddContactsModalEnComponent extends AddContactsModalComponent {
  protected override readonly hint = pickerTexts.english.contactHint;
  protected override readonly search = contactSearch({ isLabelTranslated: true, note: ({ Text }) => `(${Text})` });
}

/** The contact search of the default style. */
@Component({ selector: 'app-addcontacts-modal-df', template, imports: [SearchModalComponent] })
export class AddContactsModalDfComponent extends AddContactsModalComponent {
  protected override readonly hint = this.langOpt.shortContactHint;
}
