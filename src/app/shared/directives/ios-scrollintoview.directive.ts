import { Directive } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';

/** iOS moves the page up for its keyboard and leaves it there. This directive moves it back when a field loses the focus. */
@Directive({
  selector: '[appIosScrollintoview], input, textarea, ion-textarea',
  // Unlike `blur`, `focusout` bubbles, so it also comes from a field inside a component.
  host: { '(focusout)': 'restorePage()' },
})
export class IosScrollintoviewDirective {
  restorePage(): void {
    const { offsetHeight, clientHeight } = document.documentElement;
    if (AppHelper.isIos() && offsetHeight <= clientHeight) document.body.scrollIntoView();
  }
}
