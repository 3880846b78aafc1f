import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const SOURCE_FOLDER = fileURLToPath(new URL('svg/', import.meta.url));
export const FONT_FOLDER = fileURLToPath(new URL('../../public/assets/iconfont/', import.meta.url));

/** In the order of their code points, which is that of the whole file names: "tab-my-fill.svg" before "tab-my.svg". */
export const iconNames = () =>
  readdirSync(SOURCE_FOLDER)
    .sort()
    .map((file) => file.split('.')[0])
    .filter(Boolean);
