import { createHash } from 'node:crypto';

/** Random values that can be repeated: the same seed gives the same offers in every run. */
export function seeded(seed: string) {
  let state = createHash('md5').update(seed).digest().readUInt32LE();
  const next = () => (state = (Math.imul(state, 1664525) + 1013904223) >>> 0) / 2 ** 32;
  const between = (least: number, most: number) => least + Math.floor(next() * (most - least + 1));
  return {
    between,
    chance: (share: number) => next() < share,
    pick: <T>(choices: readonly T[]) => choices[between(0, choices.length - 1)],
  };
}

export type Chance = ReturnType<typeof seeded>;
