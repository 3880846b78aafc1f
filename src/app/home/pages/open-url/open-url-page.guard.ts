import { Injectable } from '@angular/core';
import { PageGuard } from '@app/core/routing/page-route';

/** Allows everyone, because the login page also opens outside pages. */
@Injectable({ providedIn: 'root' })
export class OpenUrlPageGuard implements PageGuard {
  canActivate(): boolean {
    return true;
  }
}
