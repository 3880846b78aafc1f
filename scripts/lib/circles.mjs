import { existsSync, readFileSync } from 'node:fs';
import { importRule, targetOf } from './imports.mjs';

const STATIC_IMPORT = /^(?:import|export) (?!type )(?:[\w *,]*(?:\{[^}]*\})? from )?'([^']+)';/gm;
// In an editor the linter keeps running while files change, so it must read them again.
const FRESH_TIME = 2000;

const known = new Map();

const fileOf = (from, source) =>
  [`${targetOf(from, source)}.ts`, `${targetOf(from, source)}/index.ts`].find(existsSync);

function importsOf(file) {
  if (!known.has(file) || Date.now() - known.get(file).readAt > FRESH_TIME) {
    const files = [...readFileSync(file, 'utf8').matchAll(STATIC_IMPORT)].map(([, source]) => fileOf(file, source));
    known.set(file, { files: files.filter(Boolean), readAt: Date.now() });
  }
  return known.get(file).files;
}

function wayBetween(start, goal, seen = new Set()) {
  if (start === goal) return [goal];
  if (seen.has(start)) return undefined;
  seen.add(start);
  for (const next of importsOf(start)) {
    const way = wayBetween(next, goal, seen);
    if (way) return [start, ...way];
  }
  return undefined;
}

/** The lint rule against circular static imports: one file of such a circle runs before the code that it needs. */
export const circles = importRule((from, source, isTypeOnly) => {
  const to = !isTypeOnly && fileOf(from, source);
  const way = to && wayBetween(to, from);
  return way && `This import closes a circle: ${way.join(' → ')}`;
});
