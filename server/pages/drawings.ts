import { Chance, seeded } from '../world/seeded';
import { hotel, lounge, room, twin } from './hotel-drawings';
import { hsl, rect, svg, times } from './shapes';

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

export const drawings = { banner, hotel, room, twin, lounge, airline, avatar };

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
