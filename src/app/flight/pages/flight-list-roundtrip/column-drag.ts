const LEVEL_DEGREES = 0.02;
const WOBBLE = 5;
const NUDGE = 25;
const LONGEST_SHIFT = 65;
const SHORTEST_SWIPE = 40;

/** How far a finger has moved since it touched down, in pixels. */
export interface Drag {
  dx: number;
  dy: number;
}

/** How far the columns follow a drag, in percent of the screen's width. */
export function shiftOf({ dx, dy }: Drag, screenWidth: number): number {
  // A finger that scrolls a list also moves a little to the side.
  if (Math.abs(dx) <= Math.abs(dy)) return 0;
  // The columns follow a very short or exactly horizontal drag. Any other drag, or a very long one, moves them a fixed step.
  const isLevel = (Math.atan(Math.abs(dy / dx)) * 180) / Math.PI <= LEVEL_DEGREES;
  const share = (Math.abs(dx) * 100) / screenWidth;
  const isNudge = (!isLevel && Math.abs(dx) > WOBBLE) || share >= LONGEST_SHIFT;
  return Math.sign(dx) * (isNudge ? NUDGE : share);
}

/** Whether a drag switches to the other column instead of scrolling a list. */
export const isSwipe = ({ dx, dy }: Drag) => Math.abs(dx) > Math.max(Math.abs(dy), SHORTEST_SWIPE);
