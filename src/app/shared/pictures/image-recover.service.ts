import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NO_REDIRECT, injectRequests } from '@app/core/api/requests';
import { SharedRequest } from '@app/core/async/shared-request';
import { IdentityService } from '@app/core/identity/identity.service';
import { FailoverTable, isDefaultPicture, nextAddress } from './failover';

/** Finds a working address for a picture. If its host fails, tries the other hosts. */
@Injectable({ providedIn: 'root' })
export class ImageRecoverService {
  private readonly requests = injectRequests();
  private readonly table = new SharedRequest(() => this.fetchTable(), { cache: (table) => !!table });

  constructor() {
    inject(IdentityService)
      .getIdentitySource()
      .pipe(takeUntilDestroyed())
      .subscribe((identity) => identity?.Ticket || this.disposal());
  }

  load(): Promise<FailoverTable | undefined> {
    return this.table.get();
  }

  /**
   * Always calls one of the handlers, once. `onFailure` gets the table's default picture, if there is one.
   * The table is only requested after a failure, so that working pictures don't wait for it.
   */
  async recover(
    address: string,
    onSuccess: (workingAddress: string) => void,
    onFailure: (defaultUrl?: string) => void,
  ): Promise<void> {
    const tableIfAny = () => this.load().catch(() => undefined);
    if (!address) return onFailure((await tableIfAny())?.DefaultUrl);
    const image = new Image();
    const movedTo = new Set<string>();
    image.onload = () => {
      const table = this.table.peek();
      if (table && isDefaultPicture(table, image.src)) onFailure(table.DefaultUrl);
      else onSuccess(image.src);
    };
    image.onerror = async () => {
      const table = await tableIfAny();
      const next = table && nextAddress(table, image.src, movedTo);
      if (next) image.src = next;
      else onFailure(table?.DefaultUrl);
    };
    image.src = address;
  }

  disposal(): void {
    this.table.forget();
  }

  private fetchTable(): Promise<FailoverTable | undefined> {
    return this.requests.data('ApiHomeUrl-Home-GetImageRecoverAddress', {}, NO_REDIRECT, { isForAnyUser: true });
  }
}
