import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BookingFlow } from '@app/booking/flow/booking-flow';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { PageScope } from '@app/core/routing/page-scope';
import { flightSearchTexts } from '../../flight-search.texts';

/** Returns a function that goes home from a booking form. It asks first, because the choices and the typed data are lost. */
export function injectGoHome(flow: Pick<BookingFlow<unknown>, 'form' | 'isBusy' | 'mayLeave'>) {
  const navController = inject(NavController);
  const pageScope = inject(PageScope);
  return async (onLeaving?: () => void): Promise<void> => {
    const isAsked = !!flow.form && !flow.isBusy;
    if (isAsked && !(await pageScope.keep(AppHelper.confirm(localize(flightSearchTexts).giveUp)))) return;
    if (!flow.mayLeave) return;
    onLeaving?.();
    await navController.navigateBack('');
  };
}
