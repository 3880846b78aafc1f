import { Component } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { OrganizationEntity } from '@app/tmc/models/company.models';
import { DepartmentLevelComponent } from '../../hr/department-level.component';

/** A modal that closes with one of the top departments of the HR list. */
@Component({
  selector: 'app-organization',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" [backFn]="back" />
        <ion-searchbar placeholder="请输入部门名称" [debounce]="300" (ionInput)="keyword = $event.detail.value ?? ''" />
      </ion-toolbar>
    </ion-header>
    <ion-content>
      <app-refresher (ionRefresh)="$event.complete(level.list.refresh())" />
      <app-department-level #level [keyword]="keyword" [canDescend]="false" (choose)="overlay.close($event)" />
    </ion-content>
  `,
  imports: [PAGE_CONTROLS, DepartmentLevelComponent, IonSearchbar],
})
export class HrOrganizationComponent {
  protected readonly overlay = injectOwnOverlay<OrganizationEntity>();
  protected readonly back = () => this.overlay.close();
  protected keyword = '';
}
