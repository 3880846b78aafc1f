import { Hole, PIECE_BOX, Size, outline } from './puzzle';

/** Hues of the four landscapes: morning, noon, dusk and spring. They are painted, so they need no network. */
const SCENES = [
  { sky: 205, glow: 35, land: 212, sun: 0.72 },
  { sky: 198, glow: 180, land: 186, sun: 0.24 },
  { sky: 250, glow: 375, land: 258, sun: 0.34 },
  { sky: 190, glow: 70, land: 158, sun: 0.8 },
];
const RIDGES = 5;
const PIECE_COLOUR = 'rgba(255, 255, 255, 0.9)';

type Pen = CanvasRenderingContext2D;
type Scene = (typeof SCENES)[number];

/** Paints a landscape with a hole on `picture`, and the missing part on `piece`. */
export function paintPuzzle(picture: HTMLCanvasElement, piece: HTMLCanvasElement, size: Size, hole: Hole): void {
  const scene = SCENES[Math.floor(Math.random() * SCENES.length)];
  const shape = outline(hole);
  const picturePen = blank(picture, size);
  const piecePen = blank(piece, { ...size, width: PIECE_BOX });
  if (!picturePen || !piecePen) return;

  paintScene(picturePen, size, scene);
  picturePen.fillStyle = PIECE_COLOUR;
  picturePen.fill(shape);
  picturePen.strokeStyle = `hsl(${scene.land}, 45%, 30%)`;
  picturePen.stroke(shape);

  piecePen.translate(3 - hole.x, 0);
  piecePen.save();
  piecePen.clip(shape);
  paintScene(piecePen, size, scene);
  piecePen.restore();
  piecePen.lineWidth = 2;
  piecePen.strokeStyle = PIECE_COLOUR;
  piecePen.stroke(shape);
}

function blank(canvas: HTMLCanvasElement, { width, height }: Size): Pen | null {
  canvas.width = width * devicePixelRatio;
  canvas.height = height * devicePixelRatio;
  const pen = canvas.getContext('2d');
  pen?.scale(devicePixelRatio, devicePixelRatio);
  return pen;
}

function paintScene(pen: Pen, size: Size, scene: Scene): void {
  const { width, height } = size;
  pen.fillStyle = fade(pen, 0, height * 0.55, `hsl(${scene.sky}, 58%, 56%)`, `hsl(${scene.glow}, 75%, 84%)`);
  pen.fillRect(0, 0, width, height);
  pen.fillStyle = `hsl(${scene.glow}, 100%, 94%)`;
  pen.beginPath();
  pen.arc(width * scene.sun, height * 0.3, height * 0.08, 0, 2 * Math.PI);
  pen.fill();
  for (let depth = 0; depth < RIDGES; depth++) paintRidge(pen, size, scene, depth);
}

function paintRidge(pen: Pen, { width, height }: Size, { land }: Scene, depth: number): void {
  const level = height * (0.42 + depth * 0.115);
  const lightness = 66 - depth * 11;
  const phase = land + depth * 2.4;
  pen.beginPath();
  pen.moveTo(0, height);
  for (let x = 0; x <= width + 2; x += 2) {
    const wave = Math.sin(x / 47 + phase) + Math.sin(x / 21 + phase * 2) * 0.4 + Math.sin(x / 9 + phase) * 0.1;
    pen.lineTo(x, level + wave * height * 0.055);
  }
  pen.lineTo(width, height);
  const [crest, mist] = [lightness, lightness + 16].map((value) => `hsl(${land}, 40%, ${value}%)`);
  pen.fillStyle = fade(pen, level - height * 0.06, level + height * 0.2, crest, mist);
  pen.fill();
}

function fade(pen: Pen, top: number, bottom: number, from: string, to: string): CanvasGradient {
  const gradient = pen.createLinearGradient(0, top, 0, bottom);
  gradient.addColorStop(0, from);
  gradient.addColorStop(1, to);
  return gradient;
}
