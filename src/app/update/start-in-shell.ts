import { ApplicationRef, Injector, createComponent } from '@angular/core';
import { filter, switchMap } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';
import { AppUpdateComponent } from './components/app-update/app-update.component';
import { FileService } from './file.service';
import { PushHelper } from './push-helper';

/** The start-up steps that only the native shell needs. A browser never loads this code. */
export function startInShell(injector: Injector): void {
  void startUpdates(injector.get(ApplicationRef));
  const identityService = injector.get(IdentityService);
  identityService
    .getIdentitySource()
    .pipe(
      switchMap(() => identityService.getStatus()),
      filter(Boolean),
    )
    .subscribe(() => injector.get(PushHelper).initPush());
}

async function startUpdates(app: ApplicationRef): Promise<void> {
  // Must be first, because the update check needs to know which version is in use.
  await FileService.checkAndLoadHcpPage().catch(console.error);
  const update = createComponent(AppUpdateComponent, { environmentInjector: app.injector });
  app.attachView(update.hostView);
  document.querySelector('ion-app')?.append(update.location.nativeElement);
  await update.instance.start();
}
