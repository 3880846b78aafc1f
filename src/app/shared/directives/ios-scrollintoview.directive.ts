import { Directive } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';

/** iOS pushes the page up for its keyboard and leaves it there; this brings it back when a field is left. */
@Directive({
  selector: '[appIosScrollintoview], input, textarea, ion-textarea',
  // Unlike blur, focusout also rises from the field inside a control.
  host: { '(focusout)': 'restorePage()' },
})
export class IosScrollintoviewDirective {
  restorePage(): void {
    const { offsetHeight, clientHeight } = document.documentElement;
    if (AppHelper.isIos() && offsetHeight <= clientHeight) document.body.scrollIntoView();
  }
}
