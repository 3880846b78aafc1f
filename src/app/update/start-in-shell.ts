import { Injector } from '@angular/core';
import { filter, switchMap, take } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';
import { checkAndLoadHcpPage } from './hcp-page';
import { PushHelper } from './push-helper';

/** The start-up steps that only the native shell has. A browser never fetches them. */
export function startInShell(injector: Injector): void {
  checkAndLoadHcpPage().catch(console.error);
  const identityService = injector.get(IdentityService);
  identityService
    .getIdentitySource()
    .pipe(
      switchMap(() => identityService.getStatus()),
      filter(Boolean),
      take(1),
    )
    .subscribe(() => injector.get(PushHelper).initPush());
}
