import { Component, inject } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { OrganizationEntity, SelectItem } from '@app/tmc/models/company.models';
import { HrOrganizationComponent } from './hr-organization.component';
import { HrSearchCostCenterComponent } from './hr-search-cost-center.component';

const withCode = (name = '', code = '') => (code ? `${name}(${code})` : name);

/** Lets the user pick a department and a cost centre from the HR lists. The server has no method to save them. */
@Component({
  selector: 'app-hr',
  templateUrl: './hr.page.html',
  styleUrl: '../../account-page.scss',
  imports: [PAGE_CONTROLS],
})
export class HrPage {
  private readonly overlays = inject(Overlays);

  protected organization = '';
  protected costcenter = '';

  protected async onSelectOrganization(): Promise<void> {
    const options = { htmlAttributes: { 'aria-label': '部门' } };
    const picked: OrganizationEntity | undefined = await this.overlays.openModal(HrOrganizationComponent, {}, options);
    if (picked) this.organization = withCode(picked.Name, picked.Code);
  }

  protected async onSelectCostCenter(): Promise<void> {
    const picked: SelectItem | undefined = await this.overlays.openModal(HrSearchCostCenterComponent);
    if (picked) this.costcenter = withCode(picked.Text, picked.Value);
  }
}
