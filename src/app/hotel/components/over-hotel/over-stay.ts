import { inject } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import { OverHotelComponent } from './over-hotel.component';

const LONGEST_STAY = 14;

/** Tells whether a stay of so many nights can be searched, and shows a notice if not. */
export function injectStayLimit(): (nights: number) => Promise<boolean> {
  const overlays = inject(Overlays);
  return async (nights) => {
    if (nights <= LONGEST_STAY) return true;
    await overlays.openPopover(OverHotelComponent, {}, { cssClass: 'ui-panel' });
    return false;
  };
}
