const CROSSES = '.input-clear-icon, .searchbar-clear-button';

/**
 * The Tab key leads from field to field. On the cross that empties a field, what is typed would be lost, and the Enter key would
 * empty the field. Said right before the key moves the focus, since Ionic draws that cross anew whenever it likes.
 */
export function passByClearButtons(): void {
  document.addEventListener(
    'keydown',
    ({ key }) => {
      if (key !== 'Tab') return;
      document.querySelectorAll<HTMLElement>(CROSSES).forEach((cross) => (cross.tabIndex = -1));
    },
    true,
  );
}
