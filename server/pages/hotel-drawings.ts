import { Chance, seeded } from '../world/seeded';
import { hsl, oval, path, rect, svg, times } from './shapes';

const [WIDTH, HEIGHT] = [600, 450];
const LAMPLIGHT = '#ffdc96';
const SHADOW = '#00000018';

const skies = [
  {
    top: '#6fb1e6',
    low: '#e3f2fb',
    far: '#a9c8e0',
    glass: '#4f86b3',
    leaves: '#4f8f6b',
    ground: '#8aa0ad',
    litShare: 0.05,
  },
  {
    top: '#7f9fd6',
    low: '#ffe0b8',
    far: '#c9b4bd',
    glass: '#5a7099',
    leaves: '#56805f',
    ground: '#8f8790',
    litShare: 0.3,
  },
  {
    top: '#3d4a8c',
    low: '#f4a988',
    far: '#7d6c99',
    glass: '#39426e',
    leaves: '#2f4f50',
    ground: '#463f5c',
    litShare: 0.55,
  },
  {
    top: '#14254a',
    low: '#41699e',
    far: '#2a4470',
    glass: '#1c3054',
    leaves: '#1b3c42',
    ground: '#1a2740',
    litShare: 0.65,
  },
  {
    top: '#79c3d1',
    low: '#f3f7e6',
    far: '#a8cfcb',
    glass: '#3f8290',
    leaves: '#4d8a5c',
    ground: '#8ea39c',
    litShare: 0.1,
  },
];
type Sky = (typeof skies)[number];

const gradients = ({ top, low }: Sky) =>
  `<defs><linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${low}"/></linearGradient>` +
  `<radialGradient id="glow"><stop stop-color="#fff1c9" stop-opacity=".9"/><stop offset="1" stop-color="#fff1c9" stop-opacity="0"/></radialGradient></defs>`;
const glow = (x: number, y: number, radius: number) => oval(x, y, radius, radius, 'url(#glow)');

function skyline(chance: Chance, sky: Sky, left: number, top: number, width: number, height: number): string {
  const step = width / 12;
  const towers = times(12, (index) => {
    const tall = (height * chance.between(15, 48)) / 100;
    return rect(left + index * step, top + height - tall, step - 1, tall, sky.far);
  });
  const [x, y] = [left + (width * chance.pick([14, 22, 78, 86])) / 100, top + height / 4];
  return (
    rect(left, top, width, height, 'url(#sky)') +
    glow(x, y, width / 7) +
    oval(x, y, width / 30, width / 30, '#fff8e4') +
    towers
  );
}

function wing(
  chance: Chance,
  sky: Sky,
  wall: string,
  middle: number,
  columns: number,
  floors: number,
  isGlazed: boolean,
) {
  const [width, height] = [columns * 26 + 14, floors * 26 + 56];
  const [left, top] = [middle - width / 2, 396 - height];
  const windows = times(columns * floors, (index) => {
    const [x, y] = [left + 8 + (index % columns) * 26, top + 14 + Math.floor(index / columns) * 26];
    const pane = chance.chance(sky.litShare) ? LAMPLIGHT : sky.glass;
    return isGlazed ? rect(x, y, 24, 20, pane) : rect(x + 5, y, 14, 18, pane, 2);
  });
  const roof = rect(left - 5, top - 6, width + 10, 8, wall, 2) + rect(left, top + 2, width, 4, SHADOW);
  return rect(left, top, width, height, wall) + windows + roof + rect(left + width - 7, top, 7, height, SHADOW);
}

const tree = (x: number, size: number, leaves: string) =>
  rect(x - 2, 398 - size, 4, size, '#4a3d36') +
  oval(x, 390 - size * 1.3, size * 0.7, size * 0.9, leaves) +
  oval(x - size / 5, 386 - size * 1.5, size * 0.38, size / 2, '#ffffff1c');

export function hotel(seed: string): string {
  const chance = seeded(seed);
  const sky = chance.pick(skies);
  const [hue, saturation] = chance.pick([
    [36, 38],
    [18, 36],
    [210, 14],
    [44, 22],
  ]);
  const lightness = 92 - sky.litShare * 48;
  const [columns, floors, isGlazed] = [chance.between(4, 8), chance.between(6, 10), chance.chance(0.5)];
  const side = (direction: number) =>
    wing(
      chance,
      sky,
      hsl(hue, saturation, lightness - 9),
      300 + direction * (columns * 13 + 44),
      4,
      chance.between(2, floors - 2),
      isGlazed,
    );
  const house = side(-1) + side(1) + wing(chance, sky, hsl(hue, saturation, lightness), 300, columns, floors, isGlazed);
  const entrance =
    glow(300, 384, 90) +
    rect(244, 360, 112, 36, LAMPLIGHT) +
    times(5, (index) => rect(243 + index * 28, 360, 3, 36, '#5b4636')) +
    rect(228, 351, 144, 10, '#3c3531', 3);
  const ground = rect(0, 396, WIDTH, 54, sky.ground) + path('M244 396h112l56 54H188z', '#ffe9bd55');
  const trees = [28, 84, 150, 450, 516, 572].map((x) => tree(x, chance.between(22, 42), sky.leaves)).join('');
  return svg(
    WIDTH,
    HEIGHT,
    gradients(sky) + skyline(chance, sky, 0, 0, WIDTH, 396) + house + ground + entrance + trees,
  );
}

interface Decor {
  chance: Chance;
  wood: string;
  cloth: string;
}

const picture = ({ cloth, wood }: Decor, x: number, y: number) =>
  rect(x - 62, y, 124, 66, wood, 2) +
  rect(x - 58, y + 4, 116, 58, '#faf6ee') +
  oval(x + 30, y + 22, 8, 8, '#e8b566') +
  path(`M${x - 58} ${y + 62}l34-38 24 24 16-12 42 26z`, cloth);

const lamp = (x: number, y: number) =>
  glow(x, y, 62) + rect(x - 1, 22, 2, y - 36, '#5b4636') + path(`M${x - 11} ${y - 16}h22l8 28h-38z`, '#fff3d2');

const plant = (x: number, y: number) =>
  times(
    5,
    (leaf) =>
      `<g transform="rotate(${leaf * 22 - 44} ${x} ${y - 30})">${oval(x, y - 76, 9, 40, leaf % 2 ? '#5e9670' : '#417857')}</g>`,
  ) + path(`M${x - 20} ${y - 38}h40l-6 38h-28z`, '#f3eee4');

function bed({ cloth, wood }: Decor, middle: number, width: number, pillows: number): string {
  const [left, each] = [middle - width / 2, (width - 16) / pillows];
  const cover = (top: number, height: number, spread: number, fill: string) =>
    path(`M${left - spread} ${top}h${width + 2 * spread}l${height / 5} ${height}H${left - spread - height / 5}z`, fill);
  return (
    rect(left - 6, 196, width + 12, 110, wood, 10) +
    oval(middle, 402, width / 2 + 30, 12, SHADOW) +
    cover(280, 80, 0, '#fdfcf9') +
    times(pillows, (index) => rect(left + 11 + index * each, 246, each - 6, 42, '#f1ede5', 13)) +
    times(pillows, (index) => rect(left + 8 + (index + 0.5) * each - 22, 266, 44, 28, cloth, 8)) +
    rect(left - 16, 356, width + 32, 44, '#e9e4da', 7) +
    cover(320, 26, 8, cloth)
  );
}

/** A room with a window on the right, and furniture before its wall. */
function interior(seed: string, furnish: (decor: Decor) => string): string {
  const chance = seeded(seed);
  const [sky, hue] = [chance.pick(skies), chance.between(24, 42)];
  const cloth = chance.pick(['#3f6f8f', '#4f7f72', '#b0714f', '#5b6490', '#b8934a']);
  const wood = hsl(hue - 6, 28, chance.between(30, 46));
  const walls =
    rect(0, 0, WIDTH, 340, hsl(hue, 26, 86)) +
    rect(24, 0, 372, 340, hsl(hue, 24, chance.between(68, 80))) +
    times(11, (index) => rect(55 + index * 31, 0, 1, 340, SHADOW)) +
    rect(0, 0, WIDTH, 22, '#f7f3ec');
  const floor = rect(0, 340, WIDTH, 110, hsl(hue - 4, 30, 56)) + path('M40 366h340l44 70H0v-20z', hsl(hue, 20, 78));
  const curtain = (x: number) =>
    rect(x, 22, 30, 322, cloth) + times(3, (fold) => rect(x + 4 + fold * 10, 22, 3, 322, SHADOW));
  const view =
    skyline(chance, sky, 430, 44, 150, 270) +
    rect(503, 44, 4, 270, '#f7f3ec') +
    curtain(408) +
    curtain(570) +
    path('M440 340h130l30 110H470z', '#ffffff22');
  return svg(WIDTH, HEIGHT, gradients(sky) + walls + floor + view + furnish({ chance, wood, cloth }) + plant(530, 392));
}

const nightstand = ({ wood }: Decor, x: number) =>
  lamp(x, 196) + rect(x - 22, 296, 44, 52, wood, 4) + rect(x - 8, 312, 16, 3, '#e8c98a');

export const room = (seed: string) =>
  interior(
    seed,
    (decor) => picture(decor, 210, 92) + nightstand(decor, 58) + nightstand(decor, 362) + bed(decor, 210, 230, 2),
  );

export const twin = (seed: string) =>
  interior(
    seed,
    (decor) =>
      picture(decor, 108, 98) +
      picture(decor, 312, 98) +
      nightstand(decor, 210) +
      bed(decor, 108, 130, 1) +
      bed(decor, 312, 130, 1),
  );

export const lounge = (seed: string) =>
  interior(seed, (decor) => {
    const { cloth, wood } = decor;
    const sofa =
      rect(86, 244, 248, 90, cloth, 18) +
      times(2, (side) => rect(112 + side * 148, 266, 48, 42, '#f1e6cf', 10)) +
      rect(68, 302, 284, 56, cloth, 14) +
      rect(92, 302, 236, 22, '#ffffff26', 8);
    const table =
      oval(210, 420, 76, 9, SHADOW) +
      times(2, (side) => rect(162 + side * 91, 378, 5, 42, wood)) +
      oval(210, 376, 78, 15, '#f7f3ec') +
      rect(201, 352, 18, 24, '#c99a5b', 7);
    return picture(decor, 210, 128) + lamp(84, 120) + lamp(336, 120) + sofa + table;
  });
