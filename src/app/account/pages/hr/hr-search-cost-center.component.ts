import { Component, inject } from '@angular/core';
import { KeywordSearch } from '@app/shared/search/keyword-search';
import { SearchModalComponent } from '@app/shared/search/search-modal.component';
import { SelectItem } from '@app/tmc/models/company.models';
import { StaffService } from '@app/tmc/staff.service';

/** A modal that finds a cost centre in the HR list, and closes with its name and id. */
@Component({
  selector: 'app-search-costcenter',
  template: `<app-search-modal heading="选择成本中心" placeholder="空格键、或者关键字 开始查询" [search]="search" />`,
  imports: [SearchModalComponent],
})
export class HrSearchCostCenterComponent {
  private readonly staffService = inject(StaffService);

  protected readonly search = new KeywordSearch<SelectItem>((name) => this.find(name), {
    label: ({ Text }) => Text,
    debounce: 700,
  });

  private async find(name: string): Promise<SelectItem[]> {
    const found = (await this.staffService.getCostCenter({ name })) ?? [];
    return found.map(({ Name = '', Id = '' }) => ({ Text: Name, Value: Id }));
  }
}
