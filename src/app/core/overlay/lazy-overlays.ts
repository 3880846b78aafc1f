import { Injector, inject } from '@angular/core';
import type { Overlays } from './overlays';

/** For code that the login page needs: Ionic's modal and popover would add a fifth to the code of that page. */
export function injectLazyOverlays(): () => Promise<Overlays> {
  const injector = inject(Injector);
  return async () => injector.get((await import('./overlays')).Overlays);
}
