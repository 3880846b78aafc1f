import { inject } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import type { DateWheelsComponent } from './date-wheels.component';

/** Lets the user choose a day on wheels in a sheet. Resolves with "YYYY-MM-DD" or undefined. The code is loaded on use. */
export function injectDateWheels(): (wheels: Partial<DateWheelsComponent>) => Promise<string | undefined> {
  const overlays = inject(Overlays);
  return (wheels) =>
    overlays.openModal(
      import('./date-wheels.component').then((m) => m.DateWheelsComponent),
      wheels,
      { cssClass: 'ui-sheet' },
    );
}
