import { Component, inject } from '@angular/core';
import { inBrackets } from '@app/shared/optional-parts';
import { KeywordSearch } from '@app/shared/search/keyword-search';
import { SearchModalComponent } from '@app/shared/search/search-modal.component';
import { CostCenterEntity } from '@app/tmc/models/company.models';
import { TravelService } from '../../travel.service';

/** A modal that closes with one of the cost centres open to applications. */
@Component({
  selector: 'app-select-costcenter',
  template: `<app-search-modal heading="成本中心" placeholder="成本中心" [search]="search" />`,
  imports: [SearchModalComponent],
})
export class TravelSelectCostCenterComponent {
  private readonly travelService = inject(TravelService);
  private costCenters?: CostCenterEntity[];

  protected readonly search = new KeywordSearch<CostCenterEntity>((keyword) => this.find(keyword), {
    label: ({ Name }) => Name,
    note: ({ Code }) => inBrackets(Code),
    isLabelTranslated: true,
    refreshingText: '正在刷新数据',
    startsAtOnce: true,
    forget: () => (this.costCenters = undefined),
  });

  private async find(keyword: string): Promise<CostCenterEntity[]> {
    this.costCenters ??= (await this.travelService.getCostCenters()) ?? [];
    return this.costCenters.filter(({ Name = '' }) => Name.includes(keyword));
  }
}
