const DOUBLE_TAP_MS = 400;
/** The second tap of a double tap may stray this far. */
const NEAR_PX = 30;
const CONTROLS = 'button, a, label, ion-button, ion-item';

/**
 * A first tap may open, close or remove something, so that the second half of a double tap would hit another control. It counts
 * only for the control that took the first.
 */
export function ignoreStrayDoubleTaps(): void {
  let first = { time: -Infinity, x: 0, y: 0, control: null as EventTarget | null };
  let isStray = false;
  document.addEventListener(
    'pointerdown',
    ({ timeStamp: time, clientX: x, clientY: y, target }) => {
      const control = (target as Element).closest(CONTROLS) ?? target;
      const isDouble = time - first.time < DOUBLE_TAP_MS && Math.hypot(x - first.x, y - first.y) < NEAR_PX;
      isStray = isDouble && control !== first.control;
      if (!isStray) first = { time, x, y, control };
    },
    true,
  );
  document.addEventListener(
    'click',
    (event) => {
      // Keys click without a press, and scripts click once with a mouse, as fast as this. A user's double click counts as two.
      const isSingle = event.detail < ((event as PointerEvent).pointerType === 'mouse' ? 2 : 1);
      if (!isStray || isSingle) return;
      event.preventDefault();
      event.stopImmediatePropagation();
    },
    true,
  );
}
