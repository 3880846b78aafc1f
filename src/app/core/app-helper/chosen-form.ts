/** The travel application that somebody has chosen to book from. */
export interface ChosenForm {
  number: string;
  userId?: string;
}

const KEY = 'chosen_travel_form';

/** For a reload. It isn't put into the address: whoever was sent that would book from the application too. */
export function keepChosenForm(form: ChosenForm | null): void {
  try {
    if (form) sessionStorage.setItem(KEY, JSON.stringify(form));
    else sessionStorage.removeItem(KEY);
  } catch {
    // A browser may forbid the store. The choice then holds until the reload.
  }
}

export function keptChosenForm(): ChosenForm | null {
  try {
    return JSON.parse(sessionStorage.getItem(KEY) ?? 'null');
  } catch {
    return null;
  }
}
