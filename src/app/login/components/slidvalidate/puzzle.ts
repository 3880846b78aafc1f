export interface Size {
  width: number;
  height: number;
}

/** The top left corner of the piece's square body. */
export interface Hole {
  x: number;
  y: number;
}

export type Verdict = 'passed' | 'missed' | 'flat';

const SIDE = 42;
const KNOB = 9;
const MARGIN = 10;
const TOLERANCE = 15;
/** The side of the button in the picture's top right corner. */
const REFRESH_BUTTON = 44;

/** The side of the square that holds the piece with its knobs. */
export const PIECE_BOX = SIDE + 2 * KNOB + 3;

const between = (least: number, most: number) => Math.round(Math.random() * (most - least) + least);

export function placeHole({ width, height }: Size): Hole {
  const edge = PIECE_BOX + MARGIN;
  const x = between(edge, width - edge);
  const top = x + PIECE_BOX > width - REFRESH_BUTTON ? REFRESH_BUTTON : MARGIN;
  return { x, y: between(top + 2 * KNOB, height - edge) };
}

/** The piece is wider than the handle, so it moves a little less to reach the edge together with it. */
export const pieceOffset = (handleOffset: number, width: number) => (handleOffset * (width - 60)) / (width - 40);

/** The position of the piece relative to its hole. */
export function placeOf(offset: number, hole: Hole): 'left' | 'within' | 'right' {
  const distance = Math.trunc(offset) - hole.x;
  if (Math.abs(distance) <= TOLERANCE) return 'within';
  return distance < 0 ? 'left' : 'right';
}

/** `trail` contains the vertical offsets of a drag, or the times between key presses: a person never makes them all equal. */
export function judge(offset: number, hole: Hole, trail: readonly number[]): Verdict {
  if (!trail.length || placeOf(offset, hole) !== 'within') return 'missed';
  return trail.some((value) => value !== trail[0]) ? 'passed' : 'flat';
}

export function outline({ x, y }: Hole): Path2D {
  const { PI } = Math;
  const path = new Path2D();
  path.moveTo(x, y);
  path.arc(x + SIDE / 2, y - KNOB + 2, KNOB, 0.72 * PI, 2.26 * PI);
  path.lineTo(x + SIDE, y);
  path.arc(x + SIDE + KNOB - 2, y + SIDE / 2, KNOB, 1.21 * PI, 2.78 * PI);
  path.lineTo(x + SIDE, y + SIDE);
  path.lineTo(x, y + SIDE);
  path.arc(x + KNOB - 2, y + SIDE / 2, KNOB + 0.4, 2.76 * PI, 1.24 * PI, true);
  path.closePath();
  return path;
}
