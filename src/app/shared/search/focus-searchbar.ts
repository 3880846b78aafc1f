import { afterNextRender } from '@angular/core';
import type { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { hasMouse } from '@app/core/app-helper/platform';
import { Timers } from '@app/core/async/timers';

const SLIDE_IN_TIME = 300;

/**
 * Focuses the search bar when the page has opened: always on a computer, and on a phone only if the keyboard may cover the list.
 * Call it in a constructor.
 */
export function focusSearchbar(searchbar: () => IonSearchbar | undefined, opensKeyboard = () => false): void {
  const timers = new Timers();
  afterNextRender(() => {
    const isWanted = opensKeyboard() || hasMouse();
    if (isWanted) timers.after(SLIDE_IN_TIME, () => void searchbar()?.setFocus());
  });
}
