import { Chance, seeded } from '../world/seeded';

const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${body}</svg>`;
const hsl = (hue: number, saturation: number, lightness: number) => `hsl(${hue},${saturation}%,${lightness}%)`;
const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
const times = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

function ridge(chance: Chance, width: number, height: number, level: number, fill: string): string {
  const step = width / 5;
  let y = level;
  const curves = times(5, (index) => {
    const [from, middle] = [y, (index + 0.5) * step];
    y = level + (index % 2 ? 1 : -1) * chance.between(height / 60, height / 8);
    return `C${middle} ${from} ${middle} ${y} ${(index + 1) * step} ${y}`;
  });
  return `<path d="M0 ${height}V${level}${curves}V${height}z" fill="${fill}"/>`;
}

function landscape(chance: Chance, width: number, height: number, hue: number): string {
  const sun = `<circle cx="${(width * chance.between(15, 85)) / 100}" cy="${height / 4}" r="${height / 12}" fill="#fff6df"/>`;
  const ridges = times(3, (row) => ridge(chance, width, height, height * (0.5 + row / 6), hsl(hue, 36, 72 - row * 15)));
  return rect(0, 0, width, height, hsl(hue, 55, 85)) + sun + ridges;
}

function banner(seed: string): string {
  const chance = seeded(seed);
  return svg(750, 300, landscape(chance, 750, 300, chance.between(170, 230)));
}

function hotel(seed: string): string {
  const chance = seeded(seed);
  const [hue, columns, floors] = [chance.between(170, 240), chance.between(4, 7), chance.between(5, 8)];
  const [width, top] = [columns * 36 + 16, 380 - floors * 36];
  const left = 300 - width / 2;
  const windows = times(columns * floors, (index) => {
    const [x, y] = [left + 16 + (index % columns) * 36, top + 18 + Math.floor(index / columns) * 36];
    return rect(x, y, 20, 22, chance.chance(0.35) ? '#ffd98a' : hsl(hue, 35, 48), 2);
  });
  const house = rect(left, top, width, 450 - top, hsl(chance.between(20, 45), 30, 92), 4);
  const door = rect(270, 398, 60, 40, hsl(hue, 35, 30), 3) + rect(0, 432, 600, 18, hsl(hue, 20, 28));
  return svg(600, 450, landscape(chance, 600, 450, hue) + house + windows + door);
}

function room(seed: string): string {
  const chance = seeded(seed);
  const [wall, accent] = [chance.between(20, 50), chance.between(150, 240)];
  const walls = rect(0, 0, 600, 450, hsl(wall, 28, 86)) + rect(0, 350, 600, 100, hsl(wall, 25, 56));
  const view =
    rect(392, 62, 166, 196, '#fff', 4) + `<g transform="translate(400 70)">${landscape(chance, 150, 180, accent)}</g>`;
  const bed = rect(60, 190, 290, 130, hsl(wall, 25, 38), 10) + rect(44, 280, 322, 110, '#fbfaf7', 14);
  const linen =
    times(2, (side) => rect(88 + side * 124, 244, 110, 44, '#fff', 14)) + rect(44, 322, 322, 44, hsl(accent, 35, 45));
  return svg(600, 450, walls + view + bed + linen);
}

function airline(seed: string): string {
  const colour = hsl(seeded(seed).between(0, 359), 58, 44);
  const wing = '<path d="M13 39c13 1 22-7 37-23-3 13-9 20-17 24l13-1c-8 9-22 10-33 0z" fill="#fff"/>';
  return svg(64, 64, rect(0, 0, 64, 64, colour, 32) + wing);
}

function avatar(seed: string): string {
  const hue = seeded(seed).between(150, 260);
  const person = `<g fill="${hsl(hue, 36, 46)}"><circle cx="64" cy="50" r="23"/><ellipse cx="64" cy="124" rx="46" ry="44"/></g>`;
  return svg(128, 128, rect(0, 0, 128, 128, hsl(hue, 50, 86)) + person);
}

export const drawings = { banner, hotel, room, airline, avatar };

export const logo = svg(
  140,
  40,
  `<style>text{fill:#125a98}@media(prefers-color-scheme:dark){text{fill:#7fbbed}}</style>
  <text x="71.5" y="31" text-anchor="middle" font-family="system-ui,sans-serif" font-size="30" font-weight="600" letter-spacing="3">岚途商旅</text>`,
);

/** Translucent, so that it suits both colour modes. */
export const noPicture = svg(
  240,
  180,
  `<g fill="#7d8892">${rect(0, 0, 240, 180, '#7d889229')}<path d="M82 112l27-40 18 26 11-14 20 28z" opacity=".5"/><circle cx="144" cy="68" r="7" opacity=".5"/></g>`,
);
