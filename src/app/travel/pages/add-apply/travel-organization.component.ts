import { Component, Input, OnInit, inject } from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import chevronForward from '@icons/chevron-forward.svg';
import gitNetworkOutline from '@icons/git-network-outline.svg';
import { injectRequests } from '@app/core/api/requests';
import { PagedList } from '@app/core/async/paged-list';
import { addIcons } from '@app/core/icons';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { plainKeyword } from '@app/core/typed-text';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { DepartmentNode } from '@app/tmc/components/department-picker/department-chart';
import { DepartmentStore } from '@app/tmc/components/department-picker/department-store';
import { DepartmentTreeComponent } from '@app/tmc/components/department-picker/department-tree.component';
import { OrganizationEntity } from '@app/tmc/models/company.models';

addIcons({ chevronForward, gitNetworkOutline });

/** A department whose parent has not been loaded stands at the top. */
function treeOf(departments: OrganizationEntity[]): DepartmentNode[] {
  const nodes = departments.map((department): DepartmentNode => ({ department, children: [], startsOpen: true }));
  const byId = new Map(nodes.map((node) => [String(node.department.Id), node]));
  const tops: DepartmentNode[] = [];
  for (const node of nodes) {
    const parent = byId.get(String(node.department.Parent?.Id));
    (parent && parent !== node ? parent.children : tops).push(node);
  }
  return tops;
}

/** A modal that asks for the departments level by level, and closes with the chosen one. */
@Component({
  selector: 'app-travel-organization',
  templateUrl: './travel-organization.component.html',
  styleUrls: [
    '../../../tmc/components/department-picker/department-rows.scss',
    '../../../tmc/components/department-picker/organization.component.scss',
  ],
  imports: [PAGE_CONTROLS, DepartmentTreeComponent, IonSearchbar],
})
export class TravelOrganizationComponent implements OnInit {
  @Input() rootDeptName = '分类';
  @Input() reqMethod = '';

  private readonly requests = injectRequests();
  private readonly store = inject(DepartmentStore);
  private keyword = '';
  private tree = { of: [] as OrganizationEntity[], nodes: [] as DepartmentNode[] };

  protected readonly overlay = injectOwnOverlay<OrganizationEntity>();
  protected readonly back = () => this.overlay.close();
  protected readonly list = new PagedList<OrganizationEntity>((pageIndex) => this.find(pageIndex));
  protected isTreeMode = false;
  protected parent?: OrganizationEntity;

  protected get nodeItems(): DepartmentNode[] {
    const { items } = this.list;
    if (items !== this.tree.of) this.tree = { of: items, nodes: treeOf(items) };
    return this.tree.nodes;
  }

  ngOnInit(): void {
    void this.store.isTreeMode().then((isTreeMode) => (this.isTreeMode = isTreeMode));
    void this.list.reload();
  }

  protected doSearch(text?: string | null): void {
    this.keyword = plainKeyword(text ?? '');
    void this.onNextHierachy();
  }

  /** Without a department, the top level. */
  protected onNextHierachy(parent?: OrganizationEntity): Promise<void> {
    this.parent = parent;
    return this.list.reload();
  }

  private find(PageIndex: number): Promise<OrganizationEntity[] | null> {
    const query = { ParentId: this.parent?.Id ?? 0, PageSize: 20, PageIndex, Name: this.keyword };
    return this.requests.data(this.reqMethod, query, { IsShowLoading: !PageIndex, LoadingMsg: '正在获取' });
  }
}
