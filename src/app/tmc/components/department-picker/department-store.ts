import { Injectable, inject } from '@angular/core';
import { IdentityService } from '@app/core/identity/identity.service';
import { UserScope } from '@app/core/identity/user-scope';
import { StorageService } from '@app/core/storage/storage.service';
import { OrganizationEntity } from '../../models/company.models';
import { TmcService } from '../../tmc.service';

const CACHE_KEY = 'organization_preferance_key';
const MODE_KEY = 'organization_preferance_key_mode';
const TRUSTED_FOR = 10 * 60 * 1000;

interface StoredDepartments {
  /** The user and company they were fetched for. */
  owner: string;
  lastUpdateTime: number;
  data: OrganizationEntity[];
}

/** The data that the department picker stores on the device: the company's departments, and whether to show them as a tree. */
@Injectable({ providedIn: 'root' })
export class DepartmentStore {
  private readonly storage = inject(StorageService);
  private readonly identityService = inject(IdentityService);
  private readonly tmcService = inject(TmcService);
  private readonly userScope = inject(UserScope);

  /** Rejects if the request fails. The stored departments stay then. */
  async getDepartments(isForced = false): Promise<OrganizationEntity[]> {
    const identity = this.identityService.getIdentity();
    const owner = `${identity?.Id}|${identity?.Numbers?.TmcId}`;
    const stored = await this.userScope.keep(this.storage.get<StoredDepartments>(CACHE_KEY));
    const isFresh = stored?.owner === owner && Date.now() - stored.lastUpdateTime < TRUSTED_FOR;
    if (!isForced && isFresh && stored.data.length) return stored.data;

    const departments = await this.tmcService.fetchOrganizations();
    const data = departments.map((department) => ({ ...department, ParentId: department.Parent?.Id }));
    void this.storage.set(CACHE_KEY, { owner, lastUpdateTime: Date.now(), data } satisfies StoredDepartments);
    return data;
  }

  async isTreeMode(): Promise<boolean> {
    return !!(await this.storage.get<boolean>(MODE_KEY));
  }

  setTreeMode(isTreeMode: boolean): Promise<void> {
    return this.storage.set(MODE_KEY, isTreeMode);
  }
}
