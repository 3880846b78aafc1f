import { delay } from '@app/core/async/timers';

export const VALIDATE_NAME = 'validatename';

const MARKED = `[${VALIDATE_NAME}]:not([${VALIDATE_NAME}=""])`;
const DRAWING_CHECKS = 20;
const DRAWING_PAUSE_MS = 50;
const SCROLL_MS = 100;

const innerControl = (field: Element) => field.querySelector<HTMLElement>('input, textarea');

/** The native controls with validation rules. Controls inside Ionic's fields get the attribute of their field. */
export async function markedControls(container: HTMLElement): Promise<HTMLElement[]> {
  const fields = container.querySelectorAll(`ion-textarea${MARKED}, ion-input${MARKED}`);
  await Promise.all(Array.from(fields, copyRuleToInput));
  return Array.from(container.querySelectorAll<HTMLElement>(`textarea${MARKED}, input${MARKED}`));
}

async function copyRuleToInput(field: Element): Promise<void> {
  // Ionic draws the inner control a little after its field is placed.
  for (let check = 0; check < DRAWING_CHECKS && !innerControl(field); check++) await delay(DRAWING_PAUSE_MS);
  innerControl(field)?.setAttribute(VALIDATE_NAME, field.getAttribute(VALIDATE_NAME) ?? '');
}

export const markedField = (container: HTMLElement, name: string) =>
  container.querySelector<HTMLElement>(`[${VALIDATE_NAME}="${CSS.escape(name)}"]`);

export function focusField(field: HTMLElement | null): void {
  if (field) (innerControl(field) ?? field).focus();
}

export function scrollPast(field: HTMLElement | null): void {
  void field?.closest('ion-content')?.scrollByPoint(0, field.getBoundingClientRect().bottom, SCROLL_MS);
}
