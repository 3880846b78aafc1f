import { inject } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import type { DateWheelsComponent } from './date-wheels.component';

/** Asks for a day on the wheels, in a sheet, and gives "YYYY-MM-DD" or nothing. Only the tap loads their code. */
export function injectDateWheels(): (wheels: Partial<DateWheelsComponent>) => Promise<string | undefined> {
  const overlays = inject(Overlays);
  return (wheels) =>
    overlays.openModal(
      import('./date-wheels.component').then((m) => m.DateWheelsComponent),
      wheels,
      { cssClass: 'ui-sheet' },
    );
}
