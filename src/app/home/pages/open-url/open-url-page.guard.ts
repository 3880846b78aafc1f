import { Injectable } from '@angular/core';
import { PageGuard } from '@app/core/routing/page-route';

/** Lets everybody in: the login page, too, shows outside pages. */
@Injectable({ providedIn: 'root' })
export class OpenUrlPageGuard implements PageGuard {
  canActivate(): boolean {
    return true;
  }
}
