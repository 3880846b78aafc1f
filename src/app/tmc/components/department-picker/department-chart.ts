import { OrganizationEntity } from '../../models/company.models';

export interface DepartmentNode {
  department: OrganizationEntity;
  children: DepartmentNode[];
  startsOpen: boolean;
}

/**
 * A company's departments as a hierarchy. The top one may only be known as the `Parent` of its children. If there are several top
 * ones, a root without a name is added above them.
 */
export class DepartmentChart {
  readonly root?: OrganizationEntity;
  private readonly byId = new Map<string, OrganizationEntity>();
  private readonly byParentId = new Map<string, OrganizationEntity[]>();

  constructor(readonly departments: readonly OrganizationEntity[] = []) {
    for (const department of departments) this.byId.set(idOf(department), department);
    this.root = this.findRoot();
    for (const department of departments) {
      const parent = this.parentOf(department);
      if (!parent) continue;
      const siblings = this.childrenOf(parent);
      siblings.push(department);
      this.byParentId.set(idOf(parent), siblings);
    }
  }

  /** False if the parents form a cycle. */
  get isTree(): boolean {
    return !!this.root && !(this.isListed(this.root) && this.root.Parent);
  }

  childrenOf(department: OrganizationEntity): OrganizationEntity[] {
    return this.byParentId.get(idOf(department)) ?? [];
  }

  parentOf(department: OrganizationEntity): OrganizationEntity | undefined {
    if (department === this.root || !this.isListed(department)) return undefined;
    return (department.Parent && this.byId.get(idOf(department.Parent))) ?? this.root;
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

  /** The departments whose names contain `filter`, in upper or lower case, as a tree with their expanded ancestors. */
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

  private findRoot(): OrganizationEntity | undefined {
    const tops = this.departments.filter(({ Parent }) => !Parent || !this.isListed(Parent));
    // Without a top department, the parents form a cycle.
    if (!tops.length) return this.departments.length ? this.pathTo(this.departments[0])[0] : undefined;
    const [{ Parent }] = tops;
    if (!Parent) return tops.length > 1 ? {} : tops[0];
    return tops.every((top) => top.Parent && idOf(top.Parent) === idOf(Parent)) ? Parent : {};
  }

  private isListed(department: OrganizationEntity): boolean {
    return this.byId.has(idOf(department));
  }
}

const idOf = ({ Id }: OrganizationEntity) => String(Id);
