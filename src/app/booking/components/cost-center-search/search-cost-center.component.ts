import { Component, inject } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { KeywordSearch } from '@app/shared/search/keyword-search';
import { SearchModalComponent } from '@app/shared/search/search-modal.component';
import { SelectItem } from '@app/tmc/models/company.models';
import { TmcService } from '@app/tmc/tmc.service';
import { pickerTexts } from '../../form/booking-pickers.texts';

/** Finds one of the company's cost centres. */
@Component({
  selector: 'app-search-costcenter',
  template: `<app-search-modal
    [heading]="langOpt.costCenterTitle"
    [placeholder]="langOpt.costCenterHint"
    [search]="search"
  />`,
  imports: [SearchModalComponent],
})
export class SearchCostCenterComponent {
  protected readonly langOpt = localize(pickerTexts);
  protected readonly search = new KeywordSearch<SelectItem>(inject(TmcService).getCostCenter, {
    label: ({ Text }) => Text,
    isLabelTranslated: true,
    debounce: 400,
  });
}
