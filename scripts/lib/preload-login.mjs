import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { stop } from './run.mjs';

const LOGIN_PAGE = /selectors:\[\[["`]app-login["`]\]\]/;
const STATIC_IMPORT = /(?:from|import)\s*["']\.\/(chunk-[\w-]+\.js)["']/g;

/** Names the login page's scripts in the start page; else the line stands idle until the app has started and asks. */
export function preloadLoginPage(folder) {
  const root = join(folder, 'browser');
  const read = (name) => readFileSync(join(root, name), 'utf8');
  const page = readdirSync(root).find((name) => name.endsWith('.js') && LOGIN_PAGE.test(read(name)));
  if (!page) stop(`${root} holds no script of the login page.`);
  const scripts = new Set([page]);
  for (const script of scripts) for (const [, name] of read(script).matchAll(STATIC_IMPORT)) scripts.add(name);
  const links = [...scripts].map((name) => `<link rel="modulepreload" href="${name}" fetchpriority="low">`).join('');
  writeFileSync(join(root, 'index.html'), read('index.html').replace('</body>', `${links}</body>`));
}
