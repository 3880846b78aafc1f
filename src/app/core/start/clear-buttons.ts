const CROSSES = '.input-clear-icon, .searchbar-clear-button';

/**
 * Makes the Tab key skip the clear buttons of fields, so that the user does not empty a field by the next key. This is repeated
 * at each press of Tab, because Ionic may render the buttons again at any time.
 */
export function skipClearButtons(): void {
  document.addEventListener(
    'keydown',
    ({ key }) => {
      if (key !== 'Tab') return;
      document.querySelectorAll<HTMLElement>(CROSSES).forEach((cross) => (cross.tabIndex = -1));
    },
    true,
  );
}
