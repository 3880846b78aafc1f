const DOUBLE_TAP_MS = 600;
/** The two taps of a double tap are closer together than this. The letters beside a list of cities are further apart. */
const NEAR_PX = 24;
const CONTROLS = 'button, a, label, ion-button, ion-item';
/** A second tap anywhere on them closes them again. */
const FOLDS = '[aria-expanded], .ui-offer, .trains';

/**
 * Ignores the second tap of a double tap if it hits another control than the first, or if it would close again what the first has
 * opened. The first tap may have opened, closed or removed something, and the user did not mean what is there now.
 * Rows that can move up need a `track` of their own: with `$index`, the next row would be the same element, and take the tap.
 */
export function ignoreStrayDoubleTaps(): void {
  let first = { time: -Infinity, x: 0, y: 0, control: null as Element | null };
  let isStray = false;
  document.addEventListener(
    'pointerdown',
    ({ timeStamp: time, clientX: x, clientY: y, target }) => {
      const element = target as Element;
      const control = element.closest(CONTROLS) ?? element;
      const isDouble = time - first.time < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < NEAR_PX;
      isStray = isDouble && (control !== first.control || !!element.closest(FOLDS));
      if (!isStray) first = { time, x, y, control };
    },
    true,
  );
  document.addEventListener(
    'click',
    (event) => {
      // Keeps clicks by keys or code, whose `detail` is 0, and single clicks with a mouse, which scripts may make this fast. In a
      // user's double click, the second one has a `detail` of 2.
      const isSingle = event.detail < ((event as PointerEvent).pointerType === 'mouse' ? 2 : 1);
      if (!isStray || isSingle) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    },
    true,
  );
}
