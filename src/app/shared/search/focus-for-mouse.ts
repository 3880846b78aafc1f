import { afterNextRender } from '@angular/core';
import type { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { Timers } from '@app/core/async/timers';

const SLIDE_IN_TIME = 300;

/** On a phone, the keyboard would cover the list. */
export const hasMouse = () => matchMedia('(pointer: fine)').matches;

/** Lets whoever sits at a computer type at once. Call it in a constructor. */
export function focusForMouse(searchbar: () => IonSearchbar | undefined): void {
  if (!hasMouse()) return;
  const timers = new Timers();
  afterNextRender(() => timers.after(SLIDE_IN_TIME, () => void searchbar()?.setFocus()));
}
