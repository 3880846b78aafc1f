import { OrganizationEntity } from '../../models/company.models';

export interface DepartmentNode {
  department: OrganizationEntity;
  children: DepartmentNode[];
  startsOpen: boolean;
}

/** A company's departments as a hierarchy. The top one may be known only as the `Parent` of its children. */
export class DepartmentChart {
  readonly root?: OrganizationEntity;
  private readonly byId = new Map<string, OrganizationEntity>();
  private readonly byParentId = new Map<string, OrganizationEntity[]>();

  constructor(readonly departments: readonly OrganizationEntity[] = []) {
    for (const department of departments) {
      this.byId.set(idOf(department), department);
      if (!department.Parent) continue;
      const siblings = this.childrenOf(department.Parent);
      siblings.push(department);
      this.byParentId.set(idOf(department.Parent), siblings);
    }
    this.root = departments.length ? this.pathTo(departments[0])[0] : undefined;
  }

  /** False when the parents run in a circle. */
  get isTree(): boolean {
    return !!this.root && !(this.isListed(this.root) && this.root.Parent);
  }

  childrenOf(department: OrganizationEntity): OrganizationEntity[] {
    return this.byParentId.get(idOf(department)) ?? [];
  }

  /** From the top down to the department. */
  pathTo(department: OrganizationEntity): OrganizationEntity[] {
    const path = [department];
    for (let parent = this.parentOf(department); parent && !path.includes(parent); parent = this.parentOf(parent)) {
      path.unshift(parent);
    }
    return path;
  }

  named(text: string): OrganizationEntity[] {
    return this.departments.filter(({ Name }) => Name?.includes(text));
  }

  /** The top level of the tree: the departments that match `filter` in any case, under their opened ancestors. */
  toNodes(filter: string): DepartmentNode[] {
    if (!this.root || !this.isTree) return [];
    const tops = this.isListed(this.root) ? [this.root] : this.childrenOf(this.root);
    return this.branches(tops, filter.toLowerCase());
  }

  private branches(departments: OrganizationEntity[], filter: string): DepartmentNode[] {
    return departments.flatMap((department) => {
      const children = this.branches(this.childrenOf(department), filter);
      const isKept = children.length || (department.Name ?? '').toLowerCase().includes(filter);
      return isKept ? [{ department, children, startsOpen: !!filter || department === this.root }] : [];
    });
  }

  private parentOf(department: OrganizationEntity): OrganizationEntity | undefined {
    if (!department.Parent || !this.isListed(department)) return undefined;
    return this.byId.get(idOf(department.Parent)) ?? department.Parent;
  }

  private isListed(department: OrganizationEntity): boolean {
    return this.byId.has(idOf(department));
  }
}

const idOf = ({ Id }: OrganizationEntity) => String(Id);
